/*
 * Counts up to the damage dealt so far and changes its look whenever the number shown passes a
 * threshold. AddDamage moves the target and starts a tween, whose steps go through ShowCount; that
 * picks the stage and calls SwitchTo, which snaps the scale and then lets it pulse. Init has to
 * run before the first damage, because the search for a stage needs sorted thresholds.
 */
#include "ui/battle/UIDamageCounter.h"

#include "engine/motion/Tweens.h"

#include <algorithm>
#include <cmath>

#include <glm/geometric.hpp>

namespace UI {

namespace Tweens = Engine::Tweens;
using Engine::Ease;

void UIDamageCounter::Init() {
    countSequence.Kill();
    scaleSequence.Kill();
    StopIdleParticles();
    SortStages();
    targetDamage = 0;
    currentThresholdIndex = -1;
    counterText->SetAlpha(1);
    GetTransform().SetLocalScale(1);
    // This comes after sorting and after the index is reset, so a stage with threshold 0 starts at
    // once.
    ShowCount(0);
}

/// Equal thresholds keep their order.
void UIDamageCounter::SortStages() {
    // An insertion sort: the part before `next` is sorted already, and the rotation moves `next`
    // into its place. With 10, 30, 20, the 20 is inserted before the 30.
    const auto first = thresholdSettings.begin();
    for (auto next = first; next != thresholdSettings.end(); ++next) {
        const auto insertionPoint =
            std::ranges::upper_bound(first, next, next->DamageThreshold, {}, &CounterVisualSetting::DamageThreshold);
        std::rotate(insertionPoint, next, next + 1);
    }
}

void UIDamageCounter::AddDamage(int damage) {
    countSequence.Kill();
    targetDamage += damage;
    // Counting goes on from the number shown, so it doesn't jump. With the default settings, 50
    // more points take 0.25 s, and 400 would take 2 s but are capped at 0.75 s.
    const auto remaining = static_cast<float>(targetDamage - currentDamage);
    countSequence = Tweens::FromTo(
                        this, static_cast<float>(currentDamage), static_cast<float>(targetDamage),
                        [](UIDamageCounter& counter, float count) { counter.ShowCount(count); },
                        std::min(maxDamageCountTime, remaining / damageCountSpeed))
                        .SetEase(Ease::OutSine);
}

void UIDamageCounter::ShowCount(float count) {
    currentDamage = static_cast<int>(std::lround(count));
    counterText->SetText(std::to_string(currentDamage) + "!");
    const auto next =
        std::ranges::upper_bound(thresholdSettings, currentDamage, {}, &CounterVisualSetting::DamageThreshold);
    // The last stage whose threshold is reached: with thresholds 10, 20 and 30, a count of 20
    // gives stage 1, and 9 gives -1.
    const int stage = static_cast<int>(next - thresholdSettings.begin()) - 1;
    if (stage != currentThresholdIndex) SwitchTo(stage);
}

void UIDamageCounter::SwitchTo(int stage) {
    currentThresholdIndex = stage;
    StopIdleParticles();
    if (stage < 0) return;
    const auto& setting = thresholdSettings[static_cast<std::size_t>(stage)];
    if (setting.idleParticles) setting.idleParticles->Play();
    if (setting.switchParticles) setting.switchParticles->Play();

    scaleSequence.Kill();
    Engine::Sequence snap(this);
    snap.Append(Tweens::Scale(this, setting.snapScale, 0.25f).SetEase(Ease::OutSine));
    snap.Append(Tweens::Scale(this, setting.baseScale, 0.15f).SetEase(Ease::InOutSine));
    // The handler refers to an element of `thresholdSettings`, so Init kills this sequence before
    // it sorts them.
    snap.OnComplete([this, &setting] { Pulse(setting); });
    scaleSequence = snap;
}

void UIDamageCounter::Pulse(const CounterVisualSetting& setting) {
    Engine::Sequence pulse(this);
    pulse.Append(Tweens::Scale(this, setting.pulseScale, 0.25f).SetEase(Ease::InOutSine));
    pulse.Append(Tweens::Scale(this, setting.baseScale, 0.25f).SetEase(Ease::InOutSine));
    // Runs until the next stage or Init kills it.
    pulse.SetEndless();
    scaleSequence = pulse;
}

void UIDamageCounter::StopIdleParticles() const {
    for (const auto& setting : thresholdSettings) {
        if (setting.idleParticles) setting.idleParticles->Stop();
    }
}

Engine::Sequence UIDamageCounter::FlyToTarget(glm::vec3 worldPosition) {
    const auto start = GetTransform().Position();
    const auto offset = worldPosition - start;
    const float distance = glm::length(offset);
    // At the target already, there is no direction, and dividing by the distance would fail.
    const auto direction = distance < 0.00001f ? glm::vec3(0) : offset / distance;

    Engine::Sequence flight(this);
    flight.Append([this] { StopIdleParticles(); });
    // From x = 0 to a target at x = 300, the path first goes back to -100.
    flight.Append(Tweens::Path(this, {start - direction * 100.0f, worldPosition}, 1).SetEase(Ease::InOutSine));
    if (currentThresholdIndex >= 0) {
        // The stage is chosen at the call, not when the counter arrives.
        const auto effect = thresholdSettings[static_cast<std::size_t>(currentThresholdIndex)].switchParticles;
        if (effect) flight.Append([effect] { effect->Play(); });
    }
    flight.Append(Tweens::Alpha(counterText, 0, 0.2f));
    return flight;
}

void UIDamageCounter::OnDestroyed() {
    countSequence.Kill();
    Engine::Tween::Kill(this);
}

}  // namespace UI
