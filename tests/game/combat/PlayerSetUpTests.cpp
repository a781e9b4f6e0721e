/*
 * Checks how fighters are set up with hero levels that the library may not have. A bot falls back
 * to the last level and logs it, while the local player throws for the same arguments. An explicit
 * maximum of health overrides the one from the level.
 */
#include "game/battle/configs/CommonDataProvider.h"
#include "game/combat/LocalPlayer.h"
#include "game/combat/bots/Bot.h"
#include "game/combat/views/PlayerView.h"
#include "tests/game/battle/DuelTest.h"

#include <stdexcept>

namespace Contexts::Game {
namespace {

using Controllers::PlayerType;
using testing::ElementsAre;

TEST_F(DuelTest, PlayersNeedAnExistingLevelAndBotsFallBackToTheLast) {
    BeginDuel(1);
    PlayerInitializeArgs args{
        .PlayerType = PlayerType::RemotePlayer,
        .HeroLevel = 99,
        .Target = PlayerType::LocalPlayer,
        .BotData = ::Controllers::Get<Kernel::Controllers::ArenasController>()->CurBot()->AI()};
    const auto bot = Engine::Make<Bot>();
    bot->Initialize(args);
    // The health of level 30, the last one, which stands in for the missing level 99.
    EXPECT_EQ(bot->HealthComponent()->MaxHealth(), 3375);
    EXPECT_THAT(LoggedProblems(), ElementsAre("There is no hero level 99, only 30 of them"));
    EXPECT_THROW(Engine::Make<LocalPlayer>()->Initialize(args), std::out_of_range);

    args.HeroLevel = 0;
    args.OverrideMaxHP = 600;
    // The same bot is set up again, so 600 must replace the 3375 of the first time.
    bot->Initialize(args);
    EXPECT_EQ(bot->HealthComponent()->MaxHealth(), 600);
    EXPECT_EQ(bot->AbilitiesComponent()->ActivateChipsCount(), 10);
}

}  // namespace
}  // namespace Contexts::Game
