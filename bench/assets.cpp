// Measures loading a screen and a large configuration file.

#include "engine/assets/Assets.h"

#include "engine/EngineClasses.h"
#include "engine/fields/ClassInfo.h"
#include "engine/frame/PlayerLoop.h"
#include "engine/scene/RectTransform.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Template.h"

#include <filesystem>
#include <fstream>
#include <string>
#include <vector>

#include <benchmark/benchmark.h>
#include <nlohmann/json.hpp>
#include <unistd.h>

namespace {

using namespace Engine;

struct Reward {
    std::string id;
    int count = 0;
    float chance = 0;
};
BOOST_DESCRIBE_STRUCT(Reward, (), (id, count, chance))

struct Arena {
    std::string name;
    int cups = 0;
    glm::vec4 colour{1};
    std::vector<Reward> rewards;
    std::vector<float> grades;
};
BOOST_DESCRIBE_STRUCT(Arena, (), (name, cups, colour, rewards, grades))

class ArenaList : public Asset {
public:
    std::vector<Arena> arenas;

    BOOST_DESCRIBE_CLASS(ArenaList, (Asset), (arenas), (), ())
};

class Row : public Component {
public:
    std::string text;
    float size = 1;
    OptionalRef<RectTransform> icon;

    BOOST_DESCRIBE_CLASS(Row, (Component), (text, size, icon), (), ())
};

/// About a megabyte of JSON, formatted as if by hand.
std::string MakeConfigJson() {
    std::string text = R"({"type": "ArenaList", "arenas": [)";
    for (int i = 0; text.size() < 1'000'000; ++i) {
        if (i > 0) text += ",";
        text += "\n  {\"name\": \"Arena " + std::to_string(i) + "\", \"cups\": " + std::to_string(i * 100) +
                ", \"colour\": \"#F4513C\", \"grades\": [1, 1.25, 1.5, 2.75, 3.125], \"rewards\": [";
        for (int reward = 0; reward < 6; ++reward) {
            text += std::string(reward > 0 ? "," : "") +
                    "\n    {\"id\": \"Currency/Soft\", \"count\": " + std::to_string(reward * 12) +
                    ", \"chance\": 0.35}";
        }
        text += "]}";
    }
    return text + "]}";
}

/// A list of rows with about two hundred objects.
std::string MakeScreenJson() {
    std::string text = R"({"name": "list", "rect": {}, "children": [)";
    for (int i = 0; i < 66; ++i) {
        text += std::string(i > 0 ? "," : "") +
                R"({"name": "row", "rect": {"size": [900, 120]}, "components": {"Row": {"text": "Row"}}, "children": [
                {"name": "icon", "rect": {"anchor": "left", "size": [100, 100]}},
                {"name": "words", "rect": {"anchor": "stretch"}, "components": {"Row": {"icon": "#list"}}}]})";
    }
    return text + "]}";
}

class Content {
public:
    Content() : folder(std::filesystem::temp_directory_path() / ("tessaril-bench-" + std::to_string(getpid()))) {
        RegisterEngineClasses();
        Classes::Add<ArenaList, Row>();
        std::filesystem::create_directories(folder / Assets::Root / "Icons");
        std::ofstream(folder / Assets::Root / "Numbers.asset") << MakeConfigJson();
        std::ofstream(folder / Assets::Root / "Screen.template") << MakeScreenJson();
        for (int i = 0; i < 2000; ++i) {
            std::ofstream(folder / Assets::Root / "Icons" / (std::to_string(i) + ".asset"))
                << R"({"type":"ArenaList"})";
        }
        Assets::SetContentFolder(folder);
    }
    ~Content() {
        Scenes::UnloadAll();
        Assets::Clear();
        std::filesystem::remove_all(folder);
    }

private:
    std::filesystem::path folder;
};

void CopyTemplateOf200(benchmark::State& state) {
    const Content content;
    const auto screen = Assets::Load<Template>("Screen");
    Scenes::Create("Bench");
    for (auto _ : state) {
        const auto copy = screen->Instantiate();
        state.PauseTiming();
        Destroy(copy);
        PlayerLoop::RunFrame();
        state.ResumeTiming();
    }
}
BENCHMARK(CopyTemplateOf200)->Unit(benchmark::kMicrosecond);

void ReadMegabyte(benchmark::State& state) {
    const Content content;
    for (auto _ : state) {
        benchmark::DoNotOptimize(Assets::Load<ArenaList>("Numbers")->arenas.size());
        state.PauseTiming();
        Assets::Clear();
        PlayerLoop::RunFrame();
        Assets::Keys();
        state.ResumeTiming();
    }
}
BENCHMARK(ReadMegabyte)->Unit(benchmark::kMillisecond);

/// The JSON library alone, as a baseline for `ReadMegabyte`.
void ParseMegabyteOnly(benchmark::State& state) {
    const auto text = MakeConfigJson();
    for (auto _ : state) benchmark::DoNotOptimize(nlohmann::json::parse(text));
}
BENCHMARK(ParseMegabyteOnly)->Unit(benchmark::kMillisecond);

void FindByPath(benchmark::State& state) {
    const Content content;
    Assets::Load<ArenaList>("Icons/1234");
    for (auto _ : state) benchmark::DoNotOptimize(Assets::TryLoad<ArenaList>("Icons/1234"));
}
BENCHMARK(FindByPath);

}  // namespace

BENCHMARK_MAIN();
