#pragma once

#include "game/combat/configs/BuffFlags.h"
#include "game/combat/configs/ImpactionConfig.h"

// Impactions that heal, or change existing buffs.

namespace Configs::Abilities {

/// Heals the caster.
class HealImpaction final : public AmountImpaction {
public:
    Engine::Task<> ApplyAsync(int grade, float multiplier, PlayerRef caster, PlayerRef target) const override;

private:
    BOOST_DESCRIBE_CLASS(HealImpaction, (AmountImpaction), (), (), ())
};

/// Extends some buffs, or shortens them if the number is negative.
class StepsImpaction : public GradedImpactionConfig<int> {
public:
    std::optional<float> GetAttr(AbilityAttr attr, int grade, float mul, AttrShowMode& mode) const override;

protected:
    Engine::Task<> ChangeSteps(BuffFlags flag, int grade, PlayerRef caster, PlayerRef target) const;

private:
    BOOST_DESCRIBE_CLASS(StepsImpaction, (GradedImpactionConfig<int>), (), (), ())
};

/// Extends the caster's helpful buffs.
class AddBuffStepsImpaction final : public StepsImpaction {
public:
    Engine::Task<> ApplyAsync(int grade, float multiplier, PlayerRef caster, PlayerRef target) const override;

private:
    BOOST_DESCRIBE_CLASS(AddBuffStepsImpaction, (StepsImpaction), (), (), ())
};

/// Extends the target's harmful buffs.
class AddDebuffStepsImpaction final : public StepsImpaction {
public:
    Engine::Task<> ApplyAsync(int grade, float multiplier, PlayerRef caster, PlayerRef target) const override;

private:
    BOOST_DESCRIBE_CLASS(AddDebuffStepsImpaction, (StepsImpaction), (), (), ())
};

/// Removes all harmful buffs from the caster.
class AntidoteImpaction final : public ImpactionConfig {
public:
    Engine::Task<> ApplyAsync(int grade, float multiplier, PlayerRef caster, PlayerRef target) const override;

private:
    BOOST_DESCRIBE_CLASS(AntidoteImpaction, (ImpactionConfig), (), (), ())
};

/// Applies all of the target's remaining damage over time at once.
class ApplyAllDotImpaction final : public ImpactionConfig {
public:
    Engine::Task<> ApplyAsync(int grade, float multiplier, PlayerRef caster, PlayerRef target) const override;

private:
    BOOST_DESCRIBE_CLASS(ApplyAllDotImpaction, (ImpactionConfig), (), (), ())
};

/// Removes all buffs with the given flags from the target.
class ClearBuffsImpaction final : public ImpactionConfig {
public:
    Engine::Task<> ApplyAsync(int grade, float multiplier, PlayerRef caster, PlayerRef target) const override;

private:
    BuffFlags withFlags = BuffFlags::Buff;

    BOOST_DESCRIBE_CLASS(ClearBuffsImpaction, (ImpactionConfig), (), (), (withFlags))
};

/// Has no effect but a visual on the caster.
class CosmeticsSelfImpaction final : public ImpactionConfig {
public:
    Engine::Task<> ApplyAsync(int grade, float multiplier, PlayerRef caster, PlayerRef target) const override;

private:
    BOOST_DESCRIBE_CLASS(CosmeticsSelfImpaction, (ImpactionConfig), (), (), ())
};

}  // namespace Configs::Abilities
