/*
 * Casts each ability of the game's library in the real battle view and checks that it has an
 * effect, that its texts can be filled in and that its buffs survive several turns. The fixture
 * joins a sparring pair to the figures found in the view, so casts and buffs run through the same
 * views as in a battle. Each ability starts from the same health and without buffs left by the one
 * before. Problems in the log are gathered over the whole run and checked once at the end.
 */
#include "engine/scene/Template.h"
#include "game/combat/configs/AbilitiesLibrary.h"
#include "game/combat/configs/AbilityData.h"
#include "game/combat/configs/BuffConfig.h"
#include "game/combat/configs/HeroStatsLibrary.h"
#include "game/combat/views/PlayerView.h"
#include "game/shared/Localization.h"
#include "tests/game/WholeGameTest.h"
#include "tools/spells/Sparring.h"

namespace Contexts::Game {
namespace {

using Engine::Assets::Load;
using testing::IsEmpty;

/// All spells and staffs as they are in the game, with the figures that cast them.
class EveryCardTest : public Tessaril::WholeGameTest {
protected:
    EveryCardTest() : view(Load<Engine::Template>("Battle/view")->Instantiate()) {
        Wait(0.1);
        const auto heroes = Load<Configs::HeroStatsLibrary>("Data/Default/HeroStatsLibrary");
        sparring.emplace(PlayerInitializeArgs{}, PlayerInitializeArgs{}, *heroes);
        sparring->player->SetView(view->Find("player")->GetComponent<PlayerView>());
        sparring->rival->SetView(view->Find("rival")->GetComponent<PlayerView>());
    }

    // Runs frames until the task ends, 500 at most, so a cast that hangs fails the test instead of
    // blocking it. A task that failed or was cancelled counts as a failure too.
    void Await(const Engine::AnyTask& task) {
        constexpr int TenSeconds = 500;
        for (int i = 0; i < TenSeconds && !task.IsEnded(); ++i) Frame();
        EXPECT_TRUE(task.IsEnded() && !task.FailedOrCancelled());
    }
    void PlayTurn(Fighter& fighter) {
        Await(fighter.BuffsComponent()->ApplyAsync());
        fighter.BuffsComponent()->DecRemainingStepsCount();
    }

    Engine::Ref<Engine::GameObject> view;
    std::optional<Sparring> sparring;
};

TEST_F(EveryCardTest, CanBeCastShownAndDescribed) {
    const auto& player = *sparring->player;
    const auto& rival = *sparring->rival;
    for (const auto& ability : Load<Configs::AbilitiesLibrary>("Data/Default/AbilitiesLibrary")->AllAbilities()) {
        SCOPED_TRACE(ability->Id());
        // These numbers are compared again after the cast. As health is capped at its maximum,
        // both fighters need a maximum of at least this much, or the rival would seem hurt before
        // anything hit it.
        player.HealthComponent()->ForceSetHealth(600);
        rival.HealthComponent()->ForceSetHealth(1200);
        // Counted over both fighters, since an ability may buff its caster or weaken the rival.
        const auto buffs = player.BuffsComponent()->Buffs().size() + rival.BuffsComponent()->Buffs().size();
        Await(sparring->player->LaunchAbility(9, 1, ability));
        const bool hasHelped = player.HealthComponent()->CurrentHealth() > 600;
        const bool hasHurt = rival.HealthComponent()->CurrentHealth() < 1200;
        const auto buffsAfter = player.BuffsComponent()->Buffs().size() + rival.BuffsComponent()->Buffs().size();
        EXPECT_TRUE(hasHelped || hasHurt || buffsAfter > buffs);

        const auto arguments = ability->GetAllFormattedArgs(9, 1);
        const Engine::NamedValues values(arguments);
        EXPECT_NE(GameUtils::SafeGetLocalizedString(ability->TextDescription(), values), "");
        // These three texts are optional, so an empty key is skipped, while the description must
        // always give a text.
        for (const auto* shown : {&ability->TextValue(), &ability->TextImpact(), &ability->TextDuration()}) {
            if (!shown->IsEmpty()) EXPECT_NE(GameUtils::SafeGetLocalizedString(*shown, values), "");
        }
        for (const auto& buff : ability->Buffs()) {
            EXPECT_NE(GameUtils::SafeGetLocalizedString(buff->BuffHint(), values), "");
        }
        // Lets the buffs act and run down for four rounds, which also brings their effects and
        // endings on the figures into the log check.
        for (int round = 0; round < 4; ++round) {
            PlayTurn(*sparring->rival);
            PlayTurn(*sparring->player);
        }
        // Longer buffs would otherwise change the next ability's damage and the buff count.
        sparring->rival->BuffsComponent()->RemoveAll({});
        sparring->player->BuffsComponent()->RemoveAll({});
    }
    EXPECT_THAT(LoggedProblems(), IsEmpty());
}

}  // namespace
}  // namespace Contexts::Game
