#pragma once

#include "engine/objects/Ref.h"
#include "engine/tasks/Task.h"

namespace Contexts::Game {
class Player;
}

/// The interfaces by which buffs and items take part in hits and heals. Each stage of a hit or heal (`Player.h`) calls
/// all those that implement its interface; `grade` is the grade of the buff or item.
namespace Configs::Abilities {

class IImpactionTypeInfo;

class ITakenDamageModifier {
public:
    virtual ~ITakenDamageModifier() = default;
    virtual float ModifyTakenDamage(int grade, float damage, const IImpactionTypeInfo& damageType) const = 0;
};

class IGivenDamageModifier {
public:
    virtual ~IGivenDamageModifier() = default;
    virtual float ModifyGivenDamage(int grade, float damage, const IImpactionTypeInfo& damageType) const = 0;
};

class IHealValueModifier {
public:
    virtual ~IHealValueModifier() = default;
    virtual float ModifyHealValue(int grade, float heal, const IImpactionTypeInfo& healType) const = 0;
};

/// Responds to a hit that its owner has taken. `damage` is the value before any modifiers.
class IAppliedDamageReflector {
public:
    virtual ~IAppliedDamageReflector() = default;
    virtual Engine::Task<> ReflectDamageAsync(
        int grade, float damage, Engine::Ref<const IImpactionTypeInfo> damageType,
        Engine::Ref<Contexts::Game::Player> buffOwner, Engine::Ref<Contexts::Game::Player> damageCaster,
        Engine::Ref<Contexts::Game::Player> buffCaster) const = 0;
};

/// Responds to a heal of its owner.
class IAppliedHealReflector {
public:
    virtual ~IAppliedHealReflector() = default;
    virtual Engine::Task<> ReflectHealAsync(
        int grade, float heal, Engine::Ref<const IImpactionTypeInfo> healType,
        Engine::Ref<Contexts::Game::Player> buffOwner, Engine::Ref<Contexts::Game::Player> healCaster,
        Engine::Ref<Contexts::Game::Player> buffCaster) const = 0;
};

/// Follows up a hit that its owner has dealt.
class IGivenDamageRepeater {
public:
    virtual ~IGivenDamageRepeater() = default;
    virtual Engine::Task<> RepeatDamageAsync(
        int grade, float damage, Engine::Ref<const IImpactionTypeInfo> damageType,
        Engine::Ref<Contexts::Game::Player> buffOwner, Engine::Ref<Contexts::Game::Player> damageTarget,
        Engine::Ref<Contexts::Game::Player> buffCaster) const = 0;
};

}  // namespace Configs::Abilities

namespace Configs::Equipment {

/// Also used outside battles, for the health that the lobby shows.
class IMaxHealthModifier {
public:
    virtual ~IMaxHealthModifier() = default;
    virtual float ModifyMaxHealth(int grade, float value) const = 0;
};

}  // namespace Configs::Equipment
