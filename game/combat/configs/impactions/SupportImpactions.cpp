/*
 * Runs each effect as an awaited sequence in which a visual comes before the change to health or
 * buffs. The buff effects pick their buffs with a filter from PlayerBuffs::WithFlag and hand it to
 * the player's BuffsComponent. The grade selects the number for heals and step changes, and of the
 * apply methods only the heal uses the multiplier.
 */
#include "game/combat/configs/impactions/SupportImpactions.h"

#include "game/combat/Player.h"
#include "game/combat/configs/EffectVisuals.h"

namespace Configs::Abilities {

using Contexts::Game::PlayerBuffs;
using Engine::Task;

Task<> HealImpaction::ApplyAsync(int grade, float multiplier, PlayerRef caster, PlayerRef) const {
    co_await BeforeImpactionCasterVisual(caster, caster);
    co_await caster->ApplyHealAsync(GetGradeValue(grade), multiplier, caster, this);
    co_await AfterImpactionVisual(caster, caster);
}

std::optional<float> StepsImpaction::GetAttr(AbilityAttr attr, int grade, float mul, AttrShowMode& mode) const {
    // The call names ImpactionConfig directly, so an override of GetAttr in
    // GradedImpactionConfig<int> would not run for the other attributes.
    if (attr != AbilityAttr::Impact) return ImpactionConfig::GetAttr(attr, grade, mul, mode);
    // The float carries a whole number, so a grade value of -2 is returned as -2.0 with RawInt as
    // its mode; mul is not applied.
    mode = AttrShowMode::RawInt;
    return static_cast<float>(GetGradeValue(grade));
}

Task<> StepsImpaction::ChangeSteps(BuffFlags flag, int grade, PlayerRef caster, PlayerRef target) const {
    co_await BeforeImpactionVisual(caster, target);
    target->BuffsComponent()->ForceChangeStepsCount(PlayerBuffs::WithFlag(flag), GetGradeValue(grade));
    co_await AfterImpactionVisual(caster, target);
}

Task<> AddBuffStepsImpaction::ApplyAsync(int grade, float, PlayerRef caster, PlayerRef) const {
    // Passing the caster twice makes it both the source of the visuals and the one whose buffs
    // change.
    return ChangeSteps(BuffFlags::Buff, grade, caster, caster);
}

Task<> AddDebuffStepsImpaction::ApplyAsync(int grade, float, PlayerRef caster, PlayerRef target) const {
    return ChangeSteps(BuffFlags::Debuff, grade, caster, target);
}

Task<> AntidoteImpaction::ApplyAsync(int, float, PlayerRef caster, PlayerRef target) const {
    co_await BeforeImpactionCasterVisual(caster, caster);
    caster->BuffsComponent()->RemoveAll(PlayerBuffs::WithFlag(BuffFlags::Debuff));
    co_await AfterImpactionVisual(caster, target);
}

Task<> ApplyAllDotImpaction::ApplyAsync(int, float, PlayerRef caster, PlayerRef target) const {
    co_await BeforeImpactionVisual(caster, target);
    co_await ExtraWaitBeforeImpaction(caster);
    OnImpactionVisual();
    // The same filter serves both calls below, so what is applied is also what is removed.
    // Applying has to be awaited first, because after the removal there would be no steps left to
    // apply.
    const auto isDot = PlayerBuffs::WithFlag(BuffFlags::DamageOverTime);
    co_await target->BuffsComponent()->ApplyAllStepsAsync(isDot);
    target->BuffsComponent()->RemoveAll(isDot);
    co_await AfterImpactionVisual(caster, target);
}

Task<> ClearBuffsImpaction::ApplyAsync(int, float, PlayerRef caster, PlayerRef target) const {
    co_await BeforeImpactionVisual(caster, target);
    // Unless the config sets withFlags, this strips helpful buffs.
    target->BuffsComponent()->RemoveAll(PlayerBuffs::WithFlag(withFlags));
    co_await AfterImpactionVisual(caster, target);
}

Task<> CosmeticsSelfImpaction::ApplyAsync(int, float, PlayerRef caster, PlayerRef) const {
    co_await BeforeImpactionVisual(caster, caster);
    co_await WaitInBattle(0.01f, caster);
}

}  // namespace Configs::Abilities
