#include "engine/assets/Assets.h"
#include "engine/fields/FieldPlace.h"
#include "game/battle/BattleClasses.h"
#include "game/battle/configs/CommonData.h"
#include "tests/game/ContentFolder.h"

#include <gmock/gmock.h>

namespace Configs {
namespace {

TEST(CommonData, RefusesNumbersWithWhichNoBattleEnds) {
    AddBattleClasses();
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
    EXPECT_THAT(errorOf(R"("dropsPerTurn": 3)"), testing::HasSubstr("common.asset: consumingLayerCount"));
    EXPECT_THAT(errorOf(R"("consumingLayerCount": 10, "dropsPerTurn": 0)"), testing::HasSubstr("dropsPerTurn"));
    EXPECT_EQ(errorOf(R"("consumingLayerCount": 10, "dropsPerTurn": 3)"), "") << "a mended file loads";
}

}  // namespace
}  // namespace Configs
