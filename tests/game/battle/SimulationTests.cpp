#include "engine/files/WholeFile.h"
#include "engine/frame/Time.h"
#include "engine/values/Random.h"
#include "framework/persistence/JsonDataSerializer.h"
#include "game/battle/events/ResultEvents.h"
#include "game/battle/simulation/SimulationReport.h"
#include "tests/game/WholeGameTest.h"

namespace Contexts::Game {
namespace {

class SimulationTest : public Tessaril::WholeGameTest {};

TEST_F(SimulationTest, TwoBotsFightToTheEndAndWriteAReport) {
    Engine::Random::Shared().Seed(5);
    Orvex::Kernel::KernelApplication::Singleton()->LoadSceneContextAsync("Simulation").Forget();
    const auto file = folder.path / "SimulationReport.json";
    for (int i = 0; i < 100000 && !std::filesystem::exists(file); ++i) program->Frame(1 / 30.0);
    WaitForContext("Lobby");
    EXPECT_EQ(Engine::Time::Scale(), 1);

    const auto text = *Engine::ReadWholeFile(file);
    EXPECT_TRUE(text.starts_with(R"({"Player1Info":{"Name":"Bot 1","Special":[{"Id":)")) << text;
    EXPECT_EQ(text.find('\n'), std::string::npos);
    const auto report =
        Orvex::PersistentData::Serialization::JsonDataSerializer(false).Deserialize<Configs::SimulationReportInfo>(
            text);
    EXPECT_GE(report->Winner, 0);
    EXPECT_GT(report->MovesCount, 3);
    for (const auto& info : {report->Player1Info, report->Player2Info}) {
        float spells = 0;
        int casts = 0;
        for (const auto& ability : std::span(info.Deck).last(5)) {  // reading appends to the empty defaults
            spells += ability.Value;
            casts += ability.Count;
        }
        EXPECT_GT(casts, 0);
        EXPECT_FLOAT_EQ(info.ChipDamage + spells, info.TotalDamage + info.TotalHeal);
    }
    EXPECT_EQ(LoggedProblems(), std::vector<std::string>());
}

}  // namespace
}  // namespace Contexts::Game
