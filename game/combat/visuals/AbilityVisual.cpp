/*
 * Keeps what the kinds of casts share: the stored callback and target, the charge effect and the
 * cleanup. `FireAbility` only stores its arguments here, so it has to run before a derived class
 * uses the target or calls `Impact`.
 */
#include "game/combat/visuals/AbilityVisual.h"

#include "engine/scene/Copy.h"
#include "game/shared/Hierarchy.h"

#include <utility>

namespace Contexts::Game {

void AbilityVisual::FireAbility(Callback abilityEffect, Engine::Ref<Engine::Transform> newTarget) {
    damageAction = std::move(abilityEffect);
    target = newTarget;
}

void AbilityVisual::StartCast() { charge = Play(chargeTemplate, castPoint); }

// Covers only the effects known to this class; derived visuals extend it for objects of their own.
void AbilityVisual::Dispose() {
    GameUtils::SafeDestroyGo(charge);
    GameUtils::SafeDestroyGo(impact);
}

void AbilityVisual::Impact() const {
    if (damageAction) damageAction();
}

AbilityVisual::Effect AbilityVisual::Play(const Effect& effect, Engine::Ref<Engine::Transform> parent) {
    if (!effect || !parent) return {};
    // The copy becomes a child of `parent` and so moves with it.
    const auto copy = Engine::Copy(effect, &parent->GetGameObject());
    copy->Play();
    return copy;
}

void AbilityVisual::StopCharge() const {
    if (charge) charge->Stop();
}

}  // namespace Contexts::Game
