/*
 * Creates the visual that an ability's config asks for, triggers the figure's animation and passes
 * the animation's calls on to that visual. The visual is kept until the next cast replaces it or
 * the component is disabled.
 */
#include "game/combat/views/CharacterAbilityCaster.h"

#include "game/combat/visuals/AbilityVisualConfig.h"

#include <stdexcept>
#include <utility>

namespace Contexts::Game {

void CharacterAbilityCaster::FireAbility(
    const Configs::Abilities::AbilityVisualConfig& config, Engine::Ref<Engine::Transform> target,
    AbilityVisual::Callback impactCallback) {
    const auto makeVisual = config.VisualType();
    // Thrown before any member changes, so the previous visual is still held.
    if (!makeVisual) throw std::invalid_argument("The config " + config.Name() + " is of no kind that can be cast");
    abilityVisual = makeVisual();
    // The visual gets its casting point before the animation is triggered, whose clip will call
    // into it.
    abilityVisual->Configure(config, GetCastingPoint(config.CastPointId()));
    BeginAbilityAnimation(config.AnimatorKey());
    abilityVisual->FireAbility(std::move(impactCallback), target);
}

Engine::Ref<Engine::Transform> CharacterAbilityCaster::GetCastingPoint(const std::string& id) const {
    const auto* point = castingPoints.TryGet(id);
    return point ? *point : defaultCastingPoint;
}

void CharacterAbilityCaster::BeginAbilityAnimation(const std::string& abilityTrigger) {
    if (!abilityTrigger.empty()) animator->SetTrigger(abilityTrigger);
}

void CharacterAbilityCaster::StartCast() {
    if (abilityVisual) abilityVisual->StartCast();
}

void CharacterAbilityCaster::StartEffect() {
    if (abilityVisual) abilityVisual->StartEffect();
}

void CharacterAbilityCaster::OnDisabled() {
    // The member is emptied before Dispose, so later clip calls find no visual and do nothing.
    if (const auto last = std::exchange(abilityVisual, nullptr)) last->Dispose();
}

}  // namespace Contexts::Game
