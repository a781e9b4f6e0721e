/*
 * Runs whole duels to check what the figures wear, which arena is drawn and that casts come to an
 * end. Equipment and arena are chosen before the duel begins, and the tests then look for the
 * results in the objects of the view. The casting tests run frames by hand and also search the
 * log, because a cast that was cut short by a timeout might still look finished.
 */
#include "game/combat/Player.h"
#include "game/combat/configs/AbilitiesDataProvider.h"
#include "game/combat/views/CharacterEquipmentView.h"
#include "game/combat/views/PlayerView.h"
#include "game/meta/CardsController.h"
#include "game/meta/EquipmentController.h"
#include "tests/game/battle/DuelTest.h"

namespace Contexts::Game {
namespace {

using Engine::Ref;
using testing::HasSubstr;
using testing::Not;

class FiguresInDuelTest : public DuelTest {
protected:
    static void Wear(const std::string& id) {
        ::Controllers::Get<Kernel::Controllers::CardsController>()->ForceSetGrade(id, 0);
        const auto equipment = ::Controllers::Get<Kernel::Controllers::EquipmentController>();
        equipment->AddCurrentEquipment(equipment->TryGetEquipmentConfig(id));
    }
    // Reads the ids from the slots on the figure itself and not from the player's data. A set
    // makes the order of the slots irrelevant, but one unexpected item is enough to fail a
    // comparison.
    static std::set<std::string> WornItems(const Player& player) {
        std::set<std::string> ids;
        const auto& figure = player.ViewComponent()->AbilityCaster()->GetGameObject();
        for (const auto& slot : figure.GetComponentsInChildren<CharacterEquipmentSlot>()) ids.insert(slot->EquipId());
        return ids;
    }
};

TEST_F(FiguresInDuelTest, WearWhatTheirPlayersHaveEquipped) {
    Wear("staff-ember");
    Wear("hat-feather");
    BeginDuel(1);
    EXPECT_EQ(WornItems(*game->LocalPlayer()), (std::set<std::string>{"staff-ember", "hat-feather"}));
    // The test doesn't choose the rival's equipment, so the figure is compared with what the
    // rival's own component reports.
    const auto rivals = game->RemotePlayer()->EquipComponent()->GetCurrentEquipmentIds();
    EXPECT_EQ(WornItems(*game->RemotePlayer()), std::set<std::string>(rivals.begin(), rivals.end()));
}

TEST_F(FiguresInDuelTest, FightInTheCurrentArena) {
    const auto arenas = ::Controllers::Get<Kernel::Controllers::ArenasController>();
    const auto arena = arenas->GetArenaConfig(3);
    // Has to come before the duel begins, as the view is inspected right after that without
    // another change of arena.
    arenas->SetDebugConfig(arena);
    BeginDuel(1);
    std::set<Ref<Engine::Sprite>> sprites;
    // The search starts at the parent of the player's figure, because the arena's pictures lie
    // outside the figure.
    const auto& view = *game->LocalPlayer()->ViewComponent()->GetGameObject().Parent();
    for (const auto& part : view.GetComponentsInChildren<Engine::SpriteRenderer>()) sprites.insert(part->GetSprite());
    EXPECT_TRUE(sprites.contains(arena->SkinConfig()->Background()));
    EXPECT_TRUE(sprites.contains(arena->SkinConfig()->Lowbar()));
}

TEST_F(FiguresInDuelTest, EveryCardIsCastWithoutATimeout) {
    BeginDuel(1);
    WaitForTurn(Controllers::PlayerType::LocalPlayer);
    for (const auto& caster : {game->LocalPlayer(), game->RemotePlayer()}) {
        for (const auto& [id, ability] : DataProviders::Get<DataProviders::AbilitiesDataProvider>()->AllAbilities()) {
            // Both get their health back before each cast, so that damage doesn't add up over the
            // whole library and end the duel early.
            game->LocalPlayer()->HealthComponent()->ForceSetHealth(1000);
            game->RemotePlayer()->HealthComponent()->ForceSetHealth(1000);
            const auto cast = caster->LaunchAbility(0, 1, ability);
            // A cast has 400 frames to end. The id in the message tells which ability was too slow
            // or failed.
            for (int i = 0; i < 400 && !cast.IsEnded(); ++i) Frame();
            EXPECT_TRUE(cast.IsEnded() && !cast.FailedOrCancelled()) << id;
        }
    }
    for (const auto& line : log.Texts()) EXPECT_THAT(line, Not(HasSubstr("timeout")));
}

TEST_F(FiguresInDuelTest, AHitDoesNotStopACast) {
    BeginDuel(1);
    WaitForTurn(Controllers::PlayerType::LocalPlayer);
    const auto meteor = Engine::Assets::Load<Configs::Abilities::AbilityData>("Data/Default/Abilities/meteor");
    const auto player = game->LocalPlayer();
    const auto cast = player->LaunchAbility(0, 1, meteor);
    // The caster takes a hit after each of the first ten frames. Each one names the meteor's first
    // impaction as its source, so the ability needs at least one.
    for (int i = 0; i < 10; ++i) {
        Frame();
        player->HealthComponent()->TakeDamageDirect(100, meteor->Impactions().front(), game->RemotePlayer());
    }
    Wait(3);
    EXPECT_TRUE(cast.IsEnded());
    // The cast must have ended by itself: a timeout would also end it, but would leave a line in
    // the log.
    for (const auto& line : log.Texts()) EXPECT_THAT(line, Not(HasSubstr("timeout")));
}

}  // namespace
}  // namespace Contexts::Game
