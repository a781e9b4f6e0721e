// Measures a list of 10,000 rows, each with an icon and text: at rest, while it scrolls, and while a label above it
// changes.

#include "bench/Allocations.h"
#include "engine/EngineClasses.h"
#include "engine/assets/Assets.h"
#include "engine/elements/ElementPanel.h"
#include "engine/elements/ListElement.h"
#include "engine/elements/StyleSheet.h"
#include "engine/elements/TextElement.h"
#include "engine/frame/Program.h"
#include "engine/scene/GameObject.h"

#include <memory>
#include <string>

#include <benchmark/benchmark.h>

namespace {

using namespace Engine;

constexpr auto Sheet = R"(
.page { flex-grow: 1; color: #FFF3DA; background-color: #1F142C; }
.scroll-view { flex-grow: 1; flex-basis: 0; overflow: hidden; }
.scroll-content { flex-shrink: 0; }
.row { flex-direction: row; padding: 10px; border-radius: 8px; background-color: #2F2141; }
.row:hover { background-color: #47345D; }
.icon { width: 18px; height: 18px; margin-right: 8px; background-image: url("Icons/coin"); }
.words { flex-grow: 1; font-size: 11px; }
)";

ListElement::Row MakeRow() {
    auto row = std::make_shared<Own<Element>>(Make<Element>());
    (*row)->AddClass("row");
    (*row)->Add(Make<Element>()).AddClass("icon");
    (*row)->Add(Make<TextElement>()).AddClass("words");
    return {row->Get(), row};
}

void Bind(Element& row, int index) {
    const auto words = row.Find<TextElement>({}, {"words"});
    words->SetText("Message " + std::to_string(index) + (index % 3 == 0 ? " that needs a second line to be told" : ""));
}

enum Motion { Rests, Scrolls, Counts };

void List(benchmark::State& state) {
    Program program({.window = state.range(0) == 1});
    RegisterEngineClasses();
    const auto sheet = StyleSheet::Parse(Sheet, "bench");
    auto& root = GameObject::Create("page")->AddComponent<ElementPanel>()->Root();
    root.AddSheet(sheet);
    auto& clock = root.Add(Make<TextElement>());
    auto& list = root.Add(Make<ListElement>());
    list.AddClass("page");
    list.SetSource({.make = MakeRow, .bind = Bind, .unbind = {}});
    list.Refresh(10'000);
    for (int i = 0; i < 5; ++i) program.Frame(0.016);
    allocations = 0;
    float offset = 0;
    int count = 0;
    for (auto _ : state) {
        if (state.range(1) == Scrolls) list.Scroll().SetOffset(offset += 3);
        if (state.range(1) == Counts) clock.SetText(std::to_string(++count));
        program.Frame(0.016);
    }
    state.counters["allocations"] =
        benchmark::Counter(static_cast<double>(allocations), benchmark::Counter::kAvgIterations);
}
BENCHMARK(List)
    ->ArgNames({"drawn", "motion"})
    ->ArgsProduct({{0, 1}, {Rests, Scrolls, Counts}})
    ->Iterations(2000)
    ->Unit(benchmark::kMicrosecond);

}  // namespace

BENCHMARK_MAIN();
