#include "engine/fields/FieldPlace.h"
#include "game/battle/BattleClasses.h"
#include "game/battle/configs/ChipsDataProvider.h"
#include "game/battle/configs/CommonDataProvider.h"
#include "game/meta/ArenasLibrary.h"
#include "start/Start.h"
#include "tests/framework/ServicesTest.h"
#include "tests/game/ContentFolder.h"

#include <set>

namespace Configs {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;
using testing::Pair;

TEST(CommonData, RejectsNumbersWithWhichNoBattleWouldEnd) {
    RegisterBattleClasses();
    Tests::ContentFolder content;
    const auto errorOf = [&](const std::string& numbers) -> std::string {
        content.Write("common.asset", R"({"type": "CommonData", )" + numbers + "}");
        try {
            Engine::Assets::Load<CommonData>("common");
            return "";
        } catch (const Engine::FieldError& error) {
            return error.what();
        }
    };
    EXPECT_EQ(errorOf(R"("consumingLayerCount": 1, "dropsPerTurn": 1)"), "");
    EXPECT_THAT(errorOf(R"("dropsPerTurn": 3)"), HasSubstr("common.asset: consumingLayerCount"));
    EXPECT_THAT(errorOf(R"("consumingLayerCount": 10, "dropsPerTurn": 0)"), HasSubstr("dropsPerTurn"));
    EXPECT_EQ(errorOf(R"("consumingLayerCount": 10, "dropsPerTurn": 3)"), "") << "a corrected file loads";
}

/// Loads data providers with the test's own configurations.
class BattleProvidersTest : public Orvex::ServicesTest {
protected:
    BattleProvidersTest() {
        RegisterBattleClasses();
        Write("Assets/Bundles/chip.template", R"({"name": "chip", "components": {"Chip": {}}})");
    }

    static std::string Chip(const std::string& id, bool isActive) {
        return R"({"type": "ChipData", "chipTemplate": "chip", "id": ")" + id + R"(", "isActive": )" +
               (isActive ? "true}" : "false}");
    }

    template <class Provider>
    Engine::Own<Provider> Load() {
        StartProgram();
        auto provider = Engine::Make<Provider>();
        Await(provider->InitializeAsync());
        return provider;
    }
};

TEST_F(BattleProvidersTest, OnlyActiveChipsHaveWeights) {
    WriteConfig(
        "ChipsLibrary", R"({"type": "ChipsLibrary", "chips": [)" + Chip("Z", true) + "," + Chip("M", false) + "," +
                            Chip("A", true) + "]}");
    const auto chips = Load<DataProviders::ChipsDataProvider>();
    EXPECT_THAT(chips->GetChipWieghts(), ElementsAre(Pair("Z", 1.0f), Pair("A", 1.0f)));
    EXPECT_TRUE(chips->GetChipTemplate("M"));

    EXPECT_FALSE(chips->GetChipData("B"));
    EXPECT_FALSE(chips->GetChipTemplate("B"));
    EXPECT_FALSE(chips->GetChipConsumeVisualConfig("B"));

    std::set<std::string> drawn;
    for (int i = 0; i < 100; ++i) drawn.insert(chips->GetRandomChipData()->Id());
    EXPECT_THAT(drawn, ElementsAre("A", "M", "Z"));
}

TEST_F(BattleProvidersTest, PhasesWithoutAnIconUseTheNearestOne) {
    const std::string numbers = R"({"type": "CommonData", "consumingLayerCount": 10, "dropsPerTurn": 3)";
    const std::string picture = R"(<svg xmlns="http://www.w3.org/2000/svg" width="8" height="8"/>)";
    Write("Assets/Bundles/calm.svg", picture);
    Write("Assets/Bundles/angry.svg", picture);
    WriteConfig("CommonData", numbers + R"(, "PortalsPhasesIcons": ["calm", "angry"]})");
    auto common = Load<DataProviders::CommonDataProvider>();
    EXPECT_EQ(common->GetPortalsPhaseIcon(-1)->Name(), "calm");
    EXPECT_EQ(common->GetPortalsPhaseIcon(1)->Name(), "angry");
    EXPECT_EQ(common->GetPortalsPhaseIcon(7)->Name(), "angry");

    common.Reset();
    EndProgram();
    WriteConfig("CommonData", numbers + "}");
    common = Load<DataProviders::CommonDataProvider>();
    EXPECT_FALSE(common->GetPortalsPhaseIcon(0));
}

TEST(ArenasLibrary, HandsLastForWholeTurns) {
    const Engine::Program program({.window = false});
    Tessaril::RegisterClasses();
    const auto common = Engine::Assets::Load<CommonData>("Data/Default/CommonData");
    for (const auto& arena : Engine::Assets::Load<ArenasLibrary>("Data/Default/ArenasLibrary")->Arenas()) {
        EXPECT_EQ(arena->StacksGenerator()->GeneratingStacksCount() % common->DropsPerTurn(), 0)
            << "players run out of stacks in the middle of a turn";
    }
}

}  // namespace
}  // namespace Configs
