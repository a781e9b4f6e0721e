/*
 * Runs a boss whose phase follows its remaining health and whose attack grows with the phase. Each
 * health event of the remote player leads to `UpdatePhase`, which asks the arena for the phase
 * that suits the health fraction. The current phase then selects the multiplier for both the
 * attack and its calculated damage.
 */
#include "game/combat/bots/BossBot.h"

#include "engine/values/Numbers.h"
#include "framework/events/EventRouter.h"
#include "game/app/ControllersLocator.h"
#include "game/battle/events/Announce.h"
#include "game/battle/events/PlayerEvents.h"
#include "game/battle/events/TurnEvents.h"
#include "game/meta/ArenasController.h"

#include <algorithm>

namespace Contexts::Game {

using Orvex::EventRouting::EventRouter;

namespace {

Engine::Ref<const Configs::BossArenaConfig> CurrentArena() {
    return ::Controllers::Get<Kernel::Controllers::ArenasController>()
        ->GetArenaConfig()
        .As<const Configs::BossArenaConfig>();
}

}  // namespace

BossBot::BossBot(Engine::Ref<const Configs::BossConfig> config) : config(config) {
    EventRouter::Singleton()->Subscribe<GameEvents::PlayerHealthUpdatedEvent>(
        this,
        [this](const GameEvents::PlayerHealthUpdatedEvent& event) {
            // Both players' health is announced through the same event type, so the other player's
            // has to be filtered out.
            if (event.Player == Controllers::PlayerType::RemotePlayer) UpdatePhase();
        },
        disposables);
}

void BossBot::UpdatePhase() {
    // `PlayerHealth` announces itself from its own constructor, before this player can hold it.
    if (!HealthComponent()) return;  // still being built
    const auto arena = CurrentArena();
    const float healthFraction =
        static_cast<float>(HealthComponent()->CurrentHealth()) / static_cast<float>(HealthComponent()->MaxHealth());
    // The maximum keeps the count from falling when the boss is healed.
    completedPhases = std::max(completedPhases, arena->GetCompletedPhasesCount(healthFraction));
    const int phase = arena->GetSuitablePhaseIndex(healthFraction);
    // Phases only advance: a boss in phase 2 that is healed back into the range of phase 1 stays
    // in phase 2, and nothing is announced.
    if (phase > curPhase) ChangePhase(phase);
}

void BossBot::ChangePhase(int phase) {
    curPhase = phase;
    Announce(GameEvents::BossPlayerPhaseUpdatedEvent{Controllers::PlayerType::RemotePlayer, phase});
}

int BossBot::Grade() const {
    return ::Controllers::Get<Kernel::Controllers::ArenasController>()->GetBossCharacterGrade(
        config->OverrideCharId().value_or(Configs::CharacterVariant::CharDummy));
}

float BossBot::AttackMultiplier() const {
    return CurrentArena()->Phases()[static_cast<std::size_t>(curPhase)].ImpactionMultiplier;
}

int BossBot::AttackDamage() const {
    const auto attack = config->Impaction();
    Configs::Abilities::AttrShowMode mode{};
    const auto damage = attack->GetAttr(Configs::Abilities::AbilityAttr::Value, Grade(), AttackMultiplier(), mode);
    // Includes the might and the items but no buffs, and starts from 0 if the impaction has no
    // `Value` attribute.
    return Engine::RoundHalfEven(EquipComponent()->ModifyGivenDamage(damage.value_or(0), *attack));
}

// Uses the same grade and multiplier as `AttackDamage`, so both must change together.
Engine::Task<> BossBot::ProcessAttack() { return CastImpactions(Grade(), AttackMultiplier(), {config->Impaction()}); }

}  // namespace Contexts::Game
