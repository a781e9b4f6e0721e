#pragma once

#include "engine/objects/Object.h"
#include "game/combat/BuffProgress.h"
#include "game/combat/configs/BuffFlags.h"

#include <functional>
#include <memory>
#include <utility>
#include <vector>

namespace Configs::Abilities {
class IImpactionTypeInfo;
}

namespace Contexts::Game {

/// A player's buffs. They act in ascending `ApplicationOrder`, or else in the order in which they were added.
class PlayerBuffs final : public Engine::Object {
public:
    using Progress = std::shared_ptr<BuffProgress>;
    /// An empty predicate matches every buff.
    using Predicate = std::function<bool(const BuffProgress&)>;
    static Predicate WithFlag(Configs::Abilities::BuffFlags flag);

    const std::vector<Progress>& Buffs() const { return buffs; }
    bool HasFlag(Configs::Abilities::BuffFlags flag) const;
    bool Exists(const Predicate& match) const;

    /// Adds a buff, unless another one blocks buffs from its caster. Replaces an older buff of the same configuration,
    /// unless that allows several.
    void Add(Progress data);
    void Remove(Progress data);
    void RemoveAll(const Predicate& match);

    // Each buff acts at the beginning of its owner's turn and loses a step at the end of it.
    Engine::Task<bool> ApplyAsync(Predicate match = {}) { return Apply(this, std::move(match)); }
    void DecRemainingStepsCount();
    /// Makes the matching buffs act at once for as many turns as the longest-lasting of them has left.
    Engine::Task<> ApplyAllStepsAsync(Predicate match = {}) { return ApplyAllSteps(this, std::move(match)); }
    void ForceChangeStepsCount(const Predicate& match, int diff);
    void RemoveExpiredBuffs();
    /// Negative if the first buff acts before the second.
    static int PriorityComparison(const BuffProgress& one, const BuffProgress& two);

    // The buffs' part in hits and heals; called by `Player`.
    using DamageType = Configs::Abilities::IImpactionTypeInfo;
    float ModifyGivenDamage(float damage, const DamageType& damageType) const;
    float ModifyTakenDamage(float damage, const DamageType& damageType) const;
    float ModifyHealValue(float heal, const DamageType& healType) const;
    Engine::Task<> HandleAppliedDamageAsync(
        Engine::Ref<const DamageType> damageType, Engine::Ref<Player> damageSource, float casted);
    Engine::Task<> HandleGivenDamageAsync(
        float damage, Engine::Ref<const DamageType> damageType, Engine::Ref<Player> damageTarget);
    Engine::Task<> HandleAppliedHealAsync(
        float heal, Engine::Ref<const DamageType> healType, Engine::Ref<Player> healSource);

private:
    // Static coroutines: they aren't bound to an object of the battle, so that they end quietly with it.
    static Engine::Task<bool> Apply(Engine::Ref<PlayerBuffs> self, Predicate match);
    static Engine::Task<> ApplyAllSteps(Engine::Ref<PlayerBuffs> self, Predicate match);
    static Engine::Task<> Reflect(
        Engine::Ref<PlayerBuffs> self, Progress progress, Engine::Ref<const DamageType> damageType,
        Engine::Ref<Player> damageSource, float casted);

    std::vector<Progress> FindAll(const Predicate& match) const;
    void RemoveConsumedShields();

    std::vector<Progress> buffs;
};

}  // namespace Contexts::Game
