#pragma once

#include "game/combat/configs/BuffFlags.h"
#include "game/combat/configs/ImpactionConfig.h"

#include <string>

// Impactions that damage the target.

namespace Configs::Abilities {

/// A single hit.
class DamageImpaction : public AmountImpaction {
public:
    Engine::Task<> ApplyAsync(int grade, float multiplier, PlayerRef caster, PlayerRef target) const override;

private:
    Engine::OptionalRef<AbilityVisualConfig> casterVisual;  // shown at the caster after the hit

    BOOST_DESCRIBE_CLASS(DamageImpaction, (AmountImpaction), (), (), (casterVisual))
};

/// A hit that also heals the caster, by the amount in the table and not by the damage dealt.
class VampirismImpaction final : public DamageImpaction {
public:
    Engine::Task<> ApplyAsync(int grade, float multiplier, PlayerRef caster, PlayerRef target) const override;

private:
    BOOST_DESCRIBE_CLASS(VampirismImpaction, (DamageImpaction), (), (), ())
};

struct CustomDamageGrade {
    float Damage = 0;
    float HasFlagMul = 0;

    std::string ToString() const;
};
BOOST_DESCRIBE_STRUCT(CustomDamageGrade, (), (Damage, HasFlagMul))

/// A hit that deals more damage while the target has a certain kind of buff.
class CustomDamageImpaction final : public GradedImpactionConfig<CustomDamageGrade> {
public:
    using GradeValue = CustomDamageGrade;

    Engine::Task<> ApplyAsync(int grade, float multiplier, PlayerRef caster, PlayerRef target) const override;
    std::optional<float> GetAttr(AbilityAttr attr, int grade, float mul, AttrShowMode& mode) const override;

private:
    BuffFlags requiredFlags = BuffFlags::None;

    BOOST_DESCRIBE_CLASS(CustomDamageImpaction, (GradedImpactionConfig<CustomDamageGrade>), (), (), (requiredFlags))
};

class MultiDamageGrade {
public:
    int Damage() const { return damage; }
    int Repeats() const { return repeats; }
    float HitChanceStart() const { return hitChanceStart; }
    /// Added to the chance after each attempt.
    float HitChanceChange() const { return hitChanceChange; }
    float CritChance() const { return critChance; }
    float CritMul() const { return critMul; }

    std::string ToString() const;

private:
    int damage = 0;
    int repeats = 0;
    float hitChanceStart = 0;
    float hitChanceChange = 0;
    float critChance = 0;
    float critMul = 0;

    BOOST_DESCRIBE_CLASS(
        MultiDamageGrade, (), (), (), (damage, repeats, hitChanceStart, hitChanceChange, critChance, critMul))
};

/// Several attempts to hit, each of which may miss or be critical.
class MultiDamageImpaction final : public GradedImpactionConfig<MultiDamageGrade> {
public:
    using GradeValue = MultiDamageGrade;

    Engine::Task<> ApplyAsync(int grade, float multiplier, PlayerRef caster, PlayerRef target) const override;
    std::optional<float> GetAttr(AbilityAttr attr, int grade, float mul, AttrShowMode& mode) const override;

private:
    Engine::Ref<AbilityVisualConfig> ChooseVisual(bool isHit, bool isCrit) const;

    // Replace the default visuals.
    Engine::OptionalRef<AbilityVisualConfig> missVisualConfig;
    Engine::OptionalRef<AbilityVisualConfig> critVisualConfig;

    BOOST_DESCRIBE_CLASS(
        MultiDamageImpaction, (GradedImpactionConfig<MultiDamageGrade>), (), (), (missVisualConfig, critVisualConfig))
};

/// The hit of merging chips. It belongs to no ability, which is how buffs and items tell merges from spells.
class ChipsStackImpaction final : public ImpactionConfig {
public:
    const std::string& ImpactionType() const override { return impationType; }
    Engine::Task<> ApplyAsync(int grade, float multiplier, PlayerRef caster, PlayerRef target) const override;

private:
    int value = 1;
    std::string impationType;

    BOOST_DESCRIBE_CLASS(ChipsStackImpaction, (ImpactionConfig), (), (), (value, impationType))
};

}  // namespace Configs::Abilities
