/*
 * Declares five kinds of cast visual, each a final AbilityVisual that takes its settings and cast
 * point through Configure before its effect is played. The animated, projectile and chip stack
 * visuals keep a reference to their own config type and override Dispose. The two instant visuals
 * hold only an effect template and leave Dispose to the base class. InstantImpactVisual alone
 * overrides FireAbility, which hands it the target and the ability's callback.
 */
#pragma once

#include "engine/motion/Sequence.h"
#include "game/combat/visuals/AbilityVisual.h"
#include "game/combat/visuals/CastVisualConfigs.h"

// The visuals of each kind of cast; `CastVisualConfigs.h` describes the kinds.

namespace Contexts::Game {

// AnimatedCastVisual holds it only through a Ref, so this header needs no definition.
class AnimatedVisual;

class AnimatedCastVisual final : public AbilityVisual {
public:
    void Configure(
        const Configs::Abilities::AbilityVisualConfig& config, Engine::Ref<Engine::Transform> castPoint) override;
    void StartEffect() override;
    void Dispose() override;

private:
    Engine::Ref<const Configs::Abilities::AnimatedCastVisualConfig> config;
    Engine::Ref<AnimatedVisual> impactVisual;
};

class InstantCastVisual final : public AbilityVisual {
public:
    void Configure(
        const Configs::Abilities::AbilityVisualConfig& config, Engine::Ref<Engine::Transform> castPoint) override;
    void StartEffect() override;

private:
    Effect impactTemplate;
};

class InstantImpactVisual final : public AbilityVisual {
public:
    void Configure(
        const Configs::Abilities::AbilityVisualConfig& config, Engine::Ref<Engine::Transform> castPoint) override;
    void FireAbility(Callback abilityEffect, Engine::Ref<Engine::Transform> target) override;
    // Deliberately empty: this visual acts in FireAbility, where the target is known.
    void StartEffect() override {}

private:
    Effect impactTemplate;
};

class ProjectileVisual final : public AbilityVisual {
public:
    void Configure(
        const Configs::Abilities::AbilityVisualConfig& config, Engine::Ref<Engine::Transform> castPoint) override;
    void StartEffect() override;
    void Dispose() override;

private:
    Engine::Ref<const Configs::Abilities::ProjectileVisualConfig> config;
    Effect projectile;
};

class ChipStackShootVisual final : public AbilityVisual {
public:
    void Configure(
        const Configs::Abilities::AbilityVisualConfig& config, Engine::Ref<Engine::Transform> castPoint) override;
    void StartEffect() override;
    void Dispose() override;

private:
    Engine::Ref<const Configs::Abilities::ChipStackShootVisualConfig> config;
};

}  // namespace Contexts::Game
