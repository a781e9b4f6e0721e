/*
 * Writes integers and triggers to the animator when it enters a state or, for resets, on each
 * frame.
 */
#include "game/combat/views/AnimatorBehaviours.h"

#include "engine/motion/Animator.h"
#include "game/shared/RandUtils.h"

void IntRandomizerBehaviour::OnEntered(Engine::Animator& animator) {
    animator.SetInteger(randomizedParam, RandUtils::RangeInclusive(randomRange));
}

void IntSetterBehaviour::OnEntered(Engine::Animator& animator) { animator.SetInteger(param, value); }

void ResetTriggerWhilePlayingBehaviour::OnFrame(Engine::Animator& animator) {
    for (const auto& key : resettableKeys) animator.ResetTrigger(key);
}

void WeightedAnimSwitchBehaviour::OnEntered(Engine::Animator& animator) {
    float total = extraWeight;
    for (const auto& [trigger, weight] : idlesWeights) {
        total += weight;
        // Clears what an earlier entry left set.
        animator.ResetTrigger(trigger);
    }
    // With weights 1 and 2 and an extraWeight of 1, a roll of 2.5 falls to 1.5, then -0.5, and
    // sets the second trigger; 3.5 ends at 0.5 and sets none.
    float roll = RandUtils::Range01() * total;
    for (const auto& [trigger, weight] : idlesWeights) {
        roll -= weight;
        if (roll <= 0) return animator.SetTrigger(trigger);
    }
}
