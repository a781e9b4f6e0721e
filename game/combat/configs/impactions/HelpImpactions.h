#pragma once

#include "game/combat/configs/BuffFlags.h"
#include "game/combat/configs/ImpactionConfig.h"

// The impactions that heal, or change the buffs that are there.

namespace Configs::Abilities {

/// Heals the caster.
class HealImpaction final : public AmountImpaction {
public:
    Engine::Task<> ApplyAsync(int grade, float multiplier, PlayerRef caster, PlayerRef target) const override;

private:
    BOOST_DESCRIBE_CLASS(HealImpaction, (AmountImpaction), (), (), ())
};

/// Lets some buffs last longer; a negative number shortens them.
class StepsImpaction : public GradedImpactionConfig<int> {
public:
    std::optional<float> GetAttr(AbilityAttr attr, int grade, float mul, AttrShowMode& mode) const override;

protected:
    Engine::Task<> ChangeSteps(BuffFlags flag, int grade, PlayerRef caster, PlayerRef on) const;

private:
    BOOST_DESCRIBE_CLASS(StepsImpaction, (GradedImpactionConfig<int>), (), (), ())
};

/// The caster's good ones.
class AddBuffStepsImpaction final : public StepsImpaction {
public:
    Engine::Task<> ApplyAsync(int grade, float multiplier, PlayerRef caster, PlayerRef target) const override;

private:
    BOOST_DESCRIBE_CLASS(AddBuffStepsImpaction, (StepsImpaction), (), (), ())
};

/// The target's bad ones.
class AddDebuffStepsImpaction final : public StepsImpaction {
public:
    Engine::Task<> ApplyAsync(int grade, float multiplier, PlayerRef caster, PlayerRef target) const override;

private:
    BOOST_DESCRIBE_CLASS(AddDebuffStepsImpaction, (StepsImpaction), (), (), ())
};

/// Frees the caster of all that is bad.
class AntidoteImpaction final : public ImpactionConfig {
public:
    Engine::Task<> ApplyAsync(int grade, float multiplier, PlayerRef caster, PlayerRef target) const override;

private:
    BOOST_DESCRIBE_CLASS(AntidoteImpaction, (ImpactionConfig), (), (), ())
};

/// Lets the target feel at once what would hurt it over the coming turns.
class ApplyAllDotImpaction final : public ImpactionConfig {
public:
    Engine::Task<> ApplyAsync(int grade, float multiplier, PlayerRef caster, PlayerRef target) const override;

private:
    BOOST_DESCRIBE_CLASS(ApplyAllDotImpaction, (ImpactionConfig), (), (), ())
};

/// Takes from the target all buffs of a kind.
class ClearBuffsImpaction final : public ImpactionConfig {
public:
    Engine::Task<> ApplyAsync(int grade, float multiplier, PlayerRef caster, PlayerRef target) const override;

private:
    BuffFlags withFlags = BuffFlags::Buff;

    BOOST_DESCRIBE_CLASS(ClearBuffsImpaction, (ImpactionConfig), (), (), (withFlags))
};

/// Is only seen, on the caster.
class CosmeticsSelfImpaction final : public ImpactionConfig {
public:
    Engine::Task<> ApplyAsync(int grade, float multiplier, PlayerRef caster, PlayerRef target) const override;

private:
    BOOST_DESCRIBE_CLASS(CosmeticsSelfImpaction, (ImpactionConfig), (), (), ())
};

}  // namespace Configs::Abilities
