#pragma once

#include "game/combat/configs/Modifiers.h"
#include "game/combat/configs/buffs/NumberBuff.h"

// Buffs that modify the amounts of hits and heals, or respond to them.

namespace Configs::Abilities {

/// Multiplies the damage that its owner deals.
class MulGivenDamageBuff final : public FactorBuff, public IGivenDamageModifier {
public:
    float ModifyGivenDamage(int grade, float damage, const IImpactionTypeInfo& damageType) const override;

protected:
    BuffFlags CommonFlags() const override { return GoodForCaster; }

private:
    BOOST_DESCRIBE_CLASS(MulGivenDamageBuff, (FactorBuff), (), (), ())
};

/// Multiplies the damage that its owner takes.
class MulTakenDamageDebuff final : public FactorBuff, public ITakenDamageModifier {
public:
    float ModifyTakenDamage(int grade, float damage, const IImpactionTypeInfo& damageType) const override;

protected:
    BuffFlags CommonFlags() const override { return BadForTarget; }

private:
    BOOST_DESCRIBE_CLASS(MulTakenDamageDebuff, (FactorBuff), (), (), ())
};

/// Multiplies the healing that its owner receives.
class MulHealDebuff final : public FactorBuff, public IHealValueModifier {
public:
    float ModifyHealValue(int grade, float heal, const IImpactionTypeInfo& healType) const override;

protected:
    BuffFlags CommonFlags() const override { return BadForTarget; }

private:
    BOOST_DESCRIBE_CLASS(MulHealDebuff, (FactorBuff), (), (), ())
};

/// Gives each of its owner's hits a chance to miss.
class FailChanceDebuff final : public PercentageBuff, public IGivenDamageModifier {
public:
    float ModifyGivenDamage(int grade, float damage, const IImpactionTypeInfo& damageType) const override;

protected:
    BuffFlags CommonFlags() const override { return BadForTarget; }

private:
    BOOST_DESCRIBE_CLASS(FailChanceDebuff, (PercentageBuff), (), (), ())
};

/// Absorbs a share of each hit on its owner and throws as much back at the attacker. Its duration counts hits.
class IceArmorBuff final : public PercentageBuff, public ITakenDamageModifier, public IAppliedDamageReflector {
public:
    float ModifyTakenDamage(int grade, float damage, const IImpactionTypeInfo& damageType) const override;
    Engine::Task<> ReflectDamageAsync(
        int grade, float damage, Engine::Ref<const IImpactionTypeInfo> damageType, PlayerRef buffOwner,
        PlayerRef damageCaster, PlayerRef buffCaster) const override;

protected:
    BuffFlags CommonFlags() const override { return GoodForCaster | BuffFlags::Armor | BuffFlags::ManualStepsDec; }

private:
    BOOST_DESCRIBE_CLASS(IceArmorBuff, (PercentageBuff), (), (), ())
};

/// Turns a share of each heal of its owner into damage.
class HealToDamageDebuff final : public PercentageBuff, public IHealValueModifier, public IAppliedHealReflector {
public:
    float ModifyHealValue(int grade, float heal, const IImpactionTypeInfo& healType) const override;
    Engine::Task<> ReflectHealAsync(
        int grade, float heal, Engine::Ref<const IImpactionTypeInfo> healType, PlayerRef buffOwner,
        PlayerRef healCaster, PlayerRef buffCaster) const override;

protected:
    BuffFlags CommonFlags() const override { return BadForTarget; }

private:
    BOOST_DESCRIBE_CLASS(HealToDamageDebuff, (PercentageBuff), (), (), ())
};

/// Makes its owner immune to damage and to the opponent's buffs.
class SongOfForestBuff final : public BuffConfig, public ITakenDamageModifier {
public:
    float ModifyTakenDamage(int, float, const IImpactionTypeInfo&) const override { return 0; }

protected:
    BuffFlags CommonFlags() const override { return GoodForCaster | BuffFlags::BlockBuffsCastedByOpponent; }

private:
    BOOST_DESCRIBE_CLASS(SongOfForestBuff, (BuffConfig), (), (), ())
};

/// Damages its owner by a share of each hit that the owner deals.
class DamageSelfDebuff final : public PercentageBuff, public IGivenDamageRepeater {
public:
    Engine::Task<> RepeatDamageAsync(
        int grade, float damage, Engine::Ref<const IImpactionTypeInfo> damageType, PlayerRef buffOwner,
        PlayerRef damageTarget, PlayerRef buffCaster) const override;

protected:
    BuffFlags CommonFlags() const override { return BadForTarget; }

private:
    BOOST_DESCRIBE_CLASS(DamageSelfDebuff, (PercentageBuff), (), (), ())
};

/// Repeats its owner's merges of some colours with a share of their damage.
class TotemSummonBuff final : public PercentageBuff, public IGivenDamageRepeater {
public:
    Engine::Task<> RepeatDamageAsync(
        int grade, float damage, Engine::Ref<const IImpactionTypeInfo> damageType, PlayerRef buffOwner,
        PlayerRef damageTarget, PlayerRef buffCaster) const override;

protected:
    BuffFlags CommonFlags() const override { return GoodForCaster | BuffFlags::TotemSummon; }

private:
    std::vector<std::string> affectsImpactionsTypes;

    BOOST_DESCRIBE_CLASS(TotemSummonBuff, (PercentageBuff), (), (), (affectsImpactionsTypes))
};

}  // namespace Configs::Abilities
