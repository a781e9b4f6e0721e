/*
 * Answers damage to its own player with one of two hit animations, chosen by the damage as a
 * percentage of maximum health.
 */
#include "game/combat/views/DamageRecieveAnimator.h"

#include "framework/events/EventRouter.h"
#include "game/app/ControllersLocator.h"
#include "game/battle/GameController.h"
#include "game/combat/Player.h"

namespace Contexts::Game {

void DamageRecieveAnimator::OnCreated() {
    Orvex::EventRouting::EventRouter::Singleton()->Subscribe<GameEvents::PlayerTakenDamageEvent>(
        this, &DamageRecieveAnimator::OnDamage, disposables);
}

void DamageRecieveAnimator::OnDamage(const GameEvents::PlayerTakenDamageEvent& hit) {
    if (hit.Player != player || !IsActiveAndEnabled()) return;
    const auto game = ::Controllers::ControllersLocator::Singleton()->TryGet<Controllers::GameController>();
    if (!game) return;
    const auto onePercent = 0.01f * static_cast<float>(game->GetPlayer(player)->HealthComponent()->MaxHealth());
    const auto damage = static_cast<float>(hit.Damage);
    // The larger threshold is tested first so that a heavy hit sets only one trigger. With 2000
    // maximum health one percent is 20, so a threshold of 10 needs more than 200 damage. Hits that
    // exceed neither threshold set no trigger.
    if (damage > healthPercentThreshold * onePercent) {
        animator->SetTrigger(damageKey);
    } else if (damage > smallHealthPercentThreshold * onePercent) {
        animator->SetTrigger(smallDamageKey);
    }
}

}  // namespace Contexts::Game
