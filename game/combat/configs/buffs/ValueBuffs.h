#pragma once

#include "game/combat/configs/Modifiers.h"
#include "game/combat/configs/buffs/NumberBuff.h"

// The buffs that change the amounts of hits and heals on their way, and some that answer them.

namespace Configs::Abilities {

/// Its owner hits so many times as hard.
class MulGivenDamageBuff final : public FactorBuff, public IGivenDamageModifier {
public:
    float ModifyGivenDamage(int grade, float damage, const IImpactionTypeInfo& damageType) const override;

protected:
    BuffFlags CommonFlags() const override { return GoodForCaster; }

private:
    BOOST_DESCRIBE_CLASS(MulGivenDamageBuff, (FactorBuff), (), (), ())
};

/// Its owner is hit so many times as hard.
class MulTakenDamageDebuff final : public FactorBuff, public ITakenDamageModifier {
public:
    float ModifyTakenDamage(int grade, float damage, const IImpactionTypeInfo& damageType) const override;

protected:
    BuffFlags CommonFlags() const override { return BadForTarget; }

private:
    BOOST_DESCRIBE_CLASS(MulTakenDamageDebuff, (FactorBuff), (), (), ())
};

/// Heals do its owner so many times as much good.
class MulHealDebuff final : public FactorBuff, public IHealValueModifier {
public:
    float ModifyHealValue(int grade, float heal, const IImpactionTypeInfo& healType) const override;

protected:
    BuffFlags CommonFlags() const override { return BadForTarget; }

private:
    BOOST_DESCRIBE_CLASS(MulHealDebuff, (FactorBuff), (), (), ())
};

/// Each of its owner's hits misses with this chance.
class FailChanceDebuff final : public ShareBuff, public IGivenDamageModifier {
public:
    float ModifyGivenDamage(int grade, float damage, const IImpactionTypeInfo& damageType) const override;

protected:
    BuffFlags CommonFlags() const override { return BadForTarget; }

private:
    BOOST_DESCRIBE_CLASS(FailChanceDebuff, (ShareBuff), (), (), ())
};

/// Keeps a share of each hit from its owner and throws as much back at the attacker. Its duration counts blows.
class IceArmorBuff final : public ShareBuff, public ITakenDamageModifier, public IAppliedDamageReflector {
public:
    float ModifyTakenDamage(int grade, float damage, const IImpactionTypeInfo& damageType) const override;
    Engine::Task<> ReflectDamageAsync(
        int grade, float damage, Engine::Ref<const IImpactionTypeInfo> damageType, PlayerRef buffOwner,
        PlayerRef damageCaster, PlayerRef buffCaster) const override;

protected:
    BuffFlags CommonFlags() const override { return GoodForCaster | BuffFlags::Armor | BuffFlags::ManualStepsDec; }

private:
    BOOST_DESCRIBE_CLASS(IceArmorBuff, (ShareBuff), (), (), ())
};

/// A share of each heal hurts its owner instead.
class HealToDamageDebuff final : public ShareBuff, public IHealValueModifier, public IAppliedHealReflector {
public:
    float ModifyHealValue(int grade, float heal, const IImpactionTypeInfo& healType) const override;
    Engine::Task<> ReflectHealAsync(
        int grade, float heal, Engine::Ref<const IImpactionTypeInfo> healType, PlayerRef buffOwner,
        PlayerRef healCaster, PlayerRef buffCaster) const override;

protected:
    BuffFlags CommonFlags() const override { return BadForTarget; }

private:
    BOOST_DESCRIBE_CLASS(HealToDamageDebuff, (ShareBuff), (), (), ())
};

/// Nothing hurts its owner, and the opponent can't put anything on it.
class SongOfForestBuff final : public BuffConfig, public ITakenDamageModifier {
public:
    float ModifyTakenDamage(int, float, const IImpactionTypeInfo&) const override { return 0; }

protected:
    BuffFlags CommonFlags() const override { return GoodForCaster | BuffFlags::BlockBuffsCastedByOpponent; }

private:
    BOOST_DESCRIBE_CLASS(SongOfForestBuff, (BuffConfig), (), (), ())
};

/// Its owner feels a share of each hit that it deals.
class DamageSelfDebuff final : public ShareBuff, public IGivenDamageRepeater {
public:
    Engine::Task<> RepeatDamageAsync(
        int grade, float damage, Engine::Ref<const IImpactionTypeInfo> damageType, PlayerRef buffOwner,
        PlayerRef damageTarget, PlayerRef buffCaster) const override;

protected:
    BuffFlags CommonFlags() const override { return BadForTarget; }

private:
    BOOST_DESCRIBE_CLASS(DamageSelfDebuff, (ShareBuff), (), (), ())
};

/// Repeats merges of some colours with a share of their force.
class TotemSummonBuff final : public ShareBuff, public IGivenDamageRepeater {
public:
    Engine::Task<> RepeatDamageAsync(
        int grade, float damage, Engine::Ref<const IImpactionTypeInfo> damageType, PlayerRef buffOwner,
        PlayerRef damageTarget, PlayerRef buffCaster) const override;

protected:
    BuffFlags CommonFlags() const override { return GoodForCaster | BuffFlags::TotemSummon; }

private:
    std::vector<std::string> affectsImpactionsTypes;

    BOOST_DESCRIBE_CLASS(TotemSummonBuff, (ShareBuff), (), (), (affectsImpactionsTypes))
};

}  // namespace Configs::Abilities
