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

/// All buffs on one player. They act in ascending order of their configurations' `ApplicationOrder`, those of the same
/// order as they came.
class PlayerBuffs final : public Engine::Object {
public:
    using Progress = std::shared_ptr<BuffProgress>;
    /// An empty one takes all.
    using Predicate = std::function<bool(const BuffProgress&)>;
    static Predicate WithFlag(Configs::Abilities::BuffFlags flag);

    const std::vector<Progress>& Buffs() const { return buffs; }
    bool HasFlag(Configs::Abilities::BuffFlags flag) const;
    bool Exists(const Predicate& match) const;

    /// Refused while another buff blocks those of its caster. Replaces an older one of the same configuration, unless
    /// that allows several.
    void Add(Progress data);
    void Remove(Progress data);
    void RemoveAll(const Predicate& match);

    // The turns: at the beginning of its owner's each buff acts, at the end each has one less to go.
    Engine::Task<bool> ApplyAsync(Predicate match = {}) { return Apply(this, std::move(match)); }
    void DecRemainingStepsCount();
    /// Lets them act as often as they still would, all at once.
    Engine::Task<> ApplyAllStepsAsync(Predicate match = {}) { return ApplyAllSteps(this, std::move(match)); }
    void ForceChangeStepsCount(const Predicate& match, int diff);
    void RemoveExpiredBuffs();
    /// Below 0 when the first one acts before the second.
    static int PriorityComparison(const BuffProgress& one, const BuffProgress& two);

    // The stages of hits and heals; `Player` calls them.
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
    // What waits stands on no object of the battle, so that it ends quietly with it.
    static Engine::Task<bool> Apply(Engine::Ref<PlayerBuffs> on, Predicate match);
    static Engine::Task<> ApplyAllSteps(Engine::Ref<PlayerBuffs> on, Predicate match);
    static Engine::Task<> Reflect(
        Engine::Ref<PlayerBuffs> on, Progress progress, Engine::Ref<const DamageType> damageType,
        Engine::Ref<Player> damageSource, float casted);

    std::vector<Progress> FindAll(const Predicate& match) const;
    void RemoveConsumedShields();

    std::vector<Progress> buffs;
};

}  // namespace Contexts::Game
