/*
 * Implements the kinds of casts, which differ mainly in when they call `Impact`: at once, when the
 * effect leaves the figure, or after a flight or an animation. `Configure` comes first and takes
 * the templates from the configuration, then `FireAbility` supplies the callback and target, and
 * `StartEffect` uses both. Flights are tween sequences created with the visual as their owner, so
 * that `Dispose` can end them through the same pointer.
 */
#include "game/combat/visuals/CastVisuals.h"

#include "engine/motion/Animator.h"
#include "engine/motion/Tweens.h"
#include "engine/scene/Copy.h"
#include "game/combat/views/AnimatedVisual.h"
#include "game/shared/Hierarchy.h"
#include "game/shared/RandUtils.h"

#include <algorithm>
#include <stdexcept>
#include <utility>
#include <vector>

#include <glm/gtc/quaternion.hpp>

namespace Contexts::Game {
namespace {

using namespace Configs::Abilities;
using Engine::Sequence;
using Engine::Tween;
namespace Tweens = Engine::Tweens;
using Effect = Engine::Ref<Engine::ParticleSystem>;
using TransformRef = Engine::Ref<Engine::Transform>;

constexpr glm::vec3 Up(0, 1, 0);

/// Casts the configuration to the type that the visual needs, or throws.
template <class Config>
Engine::Ref<const Config> RequireConfig(const AbilityVisualConfig& config, const char* kind) {
    if (const auto* typedConfig = dynamic_cast<const Config*>(&config)) return typedConfig;
    throw std::invalid_argument("The config " + config.Name() + "is not a " + kind + " Visual Config!");
}

Effect Launch(const Effect& projectile, const TransformRef& from) {
    // The copy gets no parent, so it flies independently of the figure that cast it.
    const auto copy = Engine::Copy(projectile);
    copy->GetTransform().SetPosition(from->Position());
    copy->Play();
    return copy;
}

void Stop(const Effect& effect) {
    if (effect) effect->Stop();
}

/// Adds a flight along a smooth curve through a point beside the middle. Returns its duration in seconds.
float InsertFlight(
    const Sequence& sequence, float startTime, const Effect& projectile, const TransformRef& from,
    const TransformRef& to, glm::vec3 middleOffset, const auto& config) {
    // Both positions are read once, so the flight does not follow a target that moves later.
    const auto start = from->Position();
    const auto end = to->Position();
    // The duration follows from the straight distance, not the longer curve, and is capped. At
    // speed 10 with a cap of 0.6, a distance of 3 takes 0.3 seconds; a distance of 12 would take
    // 1.2 and is cut to 0.6, so distant targets are reached at a higher speed.
    const float seconds = std::min(glm::distance(start, end) / config.ProjectileSpeed(), config.MaxFlightTime());
    const std::vector path{start, (start + end) / 2.0f + middleOffset, end};
    // A copy of the handle still adds to the caller's sequence.
    Sequence flight = sequence;
    flight.Insert(startTime, Tweens::Path(projectile, path, seconds, 1).SetEase(Engine::Ease::Linear));
    if (config.ScaleOverFlight()) {
        flight.Insert(startTime, Tweens::Scale(projectile, to->LocalScale(), seconds).SetEase(Engine::Ease::InSine));
    }
    return seconds;
}

}  // namespace

void AnimatedCastVisual::Configure(const AbilityVisualConfig& newConfig, TransformRef newCastPoint) {
    config = RequireConfig<AnimatedCastVisualConfig>(newConfig, "Animated");
    castPoint = newCastPoint;
    chargeTemplate = config->Charger();
}

void AnimatedCastVisual::StartEffect() {
    StopCharge();
    // Without a target no impact object is made, so nothing here leads to a call of `Impact`.
    if (!target) return;
    impactVisual = Engine::Copy(config->Impact(), &target->GetGameObject());
    impactVisual->GetTransform().SetLocalScale(1);
    // The object receives this visual before its animation is triggered, because the animation
    // decides the moment of impact. The shared pointer also lets it outlast the next cast.
    impactVisual->Init(shared_from_this());
    impactVisual->Animator()->SetTrigger(config->ImpactAnimatorKey());
}

void AnimatedCastVisual::Dispose() {
    AbilityVisual::Dispose();
    // The base class does not know `impactVisual`, so it is destroyed here.
    GameUtils::SafeDestroyGo(impactVisual);
}

void InstantCastVisual::Configure(const AbilityVisualConfig& config, TransformRef newCastPoint) {
    const auto instant = RequireConfig<InstantCastVisualConfig>(config, "Instant");
    castPoint = newCastPoint;
    chargeTemplate = instant->Charger();
    impactTemplate = instant->Impact();
}

void InstantCastVisual::StartEffect() {
    StopCharge();
    impact = Play(impactTemplate, target);
    // Runs even if `Play` returned null, so a missing effect or target does not hold up the
    // impaction.
    Impact();
}

void InstantImpactVisual::Configure(const AbilityVisualConfig& config, TransformRef newCastPoint) {
    castPoint = newCastPoint;
    impactTemplate = RequireConfig<InstantImpactVisualConfig>(config, "Instant")->Impact();
}

void InstantImpactVisual::FireAbility(Callback abilityEffect, TransformRef newTarget) {
    // The base call must come first: it stores the target and the callback that the next two lines
    // use. The callback has therefore run before this method returns.
    AbilityVisual::FireAbility(std::move(abilityEffect), newTarget);
    impact = Play(impactTemplate, target);
    Impact();
}

void ProjectileVisual::Configure(const AbilityVisualConfig& newConfig, TransformRef newCastPoint) {
    config = RequireConfig<ProjectileVisualConfig>(newConfig, "Projectile");
    castPoint = newCastPoint;
    chargeTemplate = config->Charger();
}

void ProjectileVisual::StartEffect() {
    StopCharge();
    if (!castPoint || !target) return;
    projectile = Launch(config->Projectile(), castPoint);

    constexpr float TakeOffTime = 0.1f;
    // Held by the completion callback, this keeps the visual alive for the whole flight. The
    // callbacks that capture only `this` depend on it.
    const auto self = shared_from_this();
    Sequence flight(this);
    const float seconds = InsertFlight(flight, TakeOffTime, projectile, castPoint, target, Up * config->Arc(), *config);
    // With a flight of 0.3 seconds, the projectile lands and the impact effect starts at 0.1 + 0.3
    // = 0.4. The projectile stops at 0.45, and the sequence completes at 0.6, which is when
    // `Impact` runs.
    flight.Insert(TakeOffTime + seconds, [this] { impact = Play(config->Impact(), target); });
    flight.AppendInterval(0.05f);
    flight.Append([this] { Stop(projectile); });
    flight.AppendInterval(0.15f);
    flight.OnComplete([self] { self->Impact(); });
}

void ProjectileVisual::Dispose() {
    // The flight ends first, because it still moves the projectile destroyed below and would start
    // the impact effect on landing.
    Tween::Kill(this);
    AbilityVisual::Dispose();
    GameUtils::SafeDestroyGo(projectile);
}

void ChipStackShootVisual::Configure(const AbilityVisualConfig& newConfig, TransformRef newCastPoint) {
    config = RequireConfig<ChipStackShootVisualConfig>(newConfig, "Chip Stack");
    castPoint = newCastPoint;
    chargeTemplate = config->Charger();
}

void ChipStackShootVisual::StartEffect() {
    StopCharge();
    if (!castPoint || !target) return;
    const auto toTarget = target->Position() - castPoint->Position();
    // Normalizing a vector of almost no length would give invalid numbers. With a zero axis, the
    // rotation below leaves `Up` unchanged.
    const auto axis = glm::length(toTarget) < 0.00001f ? glm::vec3(0) : glm::normalize(toTarget);

    constexpr int MaxShots = 3;
    const auto self = shared_from_this();
    Sequence salvo(this);
    // `CapCount` can only lower the number of shots: 10 gives 3, and 2 gives 2.
    for (int i = 0; i < std::min(MaxShots, config->CapCount()); ++i) {
        // The shots start at 0.05, 0.10 and 0.15 seconds. They cover the same distance in the same
        // time, so they also land 0.05 seconds apart, the first one first.
        const float startTime = 0.05f * static_cast<float>(1 + i);
        const auto rotation = glm::angleAxis(glm::radians(Engine::Random::Shared().Range(0.0f, 360.0f)), axis);
        const auto shot = Launch(config->Projectile(), castPoint);
        // Turns the sideways step by a random angle around the line of flight. For a level flight
        // with a step of 2, the middle point lies on a circle of radius 2 around a point 2 above
        // the line, so between 0 and 4 above it.
        const auto middleOffset = Up * 2.0f + rotation * Up * config->MaxSideStepping();
        const float landingTime =
            startTime + InsertFlight(salvo, startTime, shot, castPoint, target, middleOffset, *config);
        salvo.Insert(landingTime, [shot] { Stop(shot); });
        // Only the first shot to land reports the impact, so a salvo runs the callback once.
        if (i == 0) salvo.Insert(landingTime, [self] { self->Impact(); });
    }
    salvo.AppendInterval(0.2f);
}

void ChipStackShootVisual::Dispose() {
    Tween::Kill(this);
    AbilityVisual::Dispose();
}

}  // namespace Contexts::Game
