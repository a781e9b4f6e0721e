#include "framework/persistence/IPersistentDataProvider.h"
#include "framework/persistence/JsonDataSerializer.h"

#include <string>

#include <benchmark/benchmark.h>
#include <nlohmann/json.hpp>

/// Measures reading and writing a saved record of ten thousand entries, compared with the JSON library alone.
namespace {

struct Entry {
    int Count = 0;
    float Share = 0;
    std::string Payload;
    BOOST_DESCRIBE_CLASS(Entry, (), (Count, Share, Payload), (), ())
};
struct ValuablesPersistentData : Orvex::PersistentData::IPersistentData {
    Engine::OrderedMap<std::string, Entry> Valuables;
    BOOST_DESCRIBE_CLASS(ValuablesPersistentData, (), (Valuables), (), ())
};

const Orvex::PersistentData::Serialization::JsonDataSerializer serializer(true);

ValuablesPersistentData MakeRecord() {
    ValuablesPersistentData data;
    for (int i = 0; i < 10'000; ++i) data.Valuables["Fragments/Card" + std::to_string(i)] = {i, i * 0.1f, "payload"};
    return data;
}

void WriteRecord(benchmark::State& state) {
    const auto data = MakeRecord();
    for (auto _ : state) benchmark::DoNotOptimize(serializer.Serialize(data));
}
BENCHMARK(WriteRecord)->Unit(benchmark::kMicrosecond);

void LibraryDump(benchmark::State& state) {
    const auto json = nlohmann::ordered_json::parse(serializer.Serialize(MakeRecord()));
    for (auto _ : state) benchmark::DoNotOptimize(json.dump(2));
}
BENCHMARK(LibraryDump)->Unit(benchmark::kMicrosecond);

void ReadRecord(benchmark::State& state) {
    const auto bytes = serializer.Serialize(MakeRecord());
    for (auto _ : state) benchmark::DoNotOptimize(serializer.Deserialize<ValuablesPersistentData>(bytes));
}
BENCHMARK(ReadRecord)->Unit(benchmark::kMicrosecond);

void LibraryParse(benchmark::State& state) {
    const auto bytes = serializer.Serialize(MakeRecord());
    for (auto _ : state) benchmark::DoNotOptimize(nlohmann::json::parse(bytes));
}
BENCHMARK(LibraryParse)->Unit(benchmark::kMicrosecond);

}  // namespace

BENCHMARK_MAIN();
