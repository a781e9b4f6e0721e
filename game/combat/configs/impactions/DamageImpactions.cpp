/*
 * Carries out the hits of spells and merges. Each ApplyAsync awaits its steps in order, so the
 * damage comes after the opening visual and before the closing one. The base damage and the
 * multiplier go to the target separately, and the impaction passes itself along as the source. The
 * graded types read their numbers from a table row, and their GetAttr methods read the same row
 * for texts, set the mode in which to show the number and leave other attributes to the base
 * class.
 */
#include "game/combat/configs/impactions/DamageImpactions.h"

#include "engine/values/Format.h"
#include "engine/values/Numbers.h"
#include "game/combat/Player.h"
#include "game/combat/configs/EffectVisuals.h"
#include "game/combat/visuals/AbilityVisualConfig.h"
#include "game/shared/RandUtils.h"

#include <algorithm>

namespace Configs::Abilities {

using Engine::Task;

Task<> DamageImpaction::ApplyAsync(int grade, float multiplier, PlayerRef caster, PlayerRef target) const {
    co_await BeforeImpactionVisual(caster, target);
    co_await ExtraWaitBeforeImpaction(caster);
    OnImpactionVisual();
    co_await target->ModifiyAndApplyDamageAsync(GetGradeValue(grade), multiplier, caster, this);
    co_await ExtraWaitAfterImpaction(caster);
    co_await AfterImpactionVisual(caster, target);
    co_await ShowBeforeImpaction(casterVisual, caster, caster);
}

Task<> VampirismImpaction::ApplyAsync(int grade, float multiplier, PlayerRef caster, PlayerRef target) const {
    co_await DamageImpaction::ApplyAsync(grade, multiplier, caster, target);
    // Starts once the whole hit is over, visuals included. The same table value serves twice: 30
    // asks for 30 damage and then 30 healing, each with the multiplier, even if the target's buffs
    // cut the damage.
    co_await caster->ApplyHealAsync(GetGradeValue(grade), multiplier, caster, this);
}

std::string CustomDamageGrade::ToString() const { return Engine::Format("{0}x{1:0.0}", Damage, HasFlagMul); }

Task<> CustomDamageImpaction::ApplyAsync(int grade, float multiplier, PlayerRef caster, PlayerRef target) const {
    const auto row = GetGradeValue(grade);
    // Read before the first wait, so a buff that comes or goes during the visuals doesn't change
    // this hit. With Damage 20 and HasFlagMul 1.5, the hit is 30 with the flags and 20 without.
    const bool hasRequiredFlags = target->BuffsComponent()->HasFlag(requiredFlags);
    const float damage = hasRequiredFlags ? row.HasFlagMul * row.Damage : row.Damage;
    co_await BeforeImpactionVisual(caster, target);
    co_await ExtraWaitBeforeImpaction(caster);
    OnImpactionVisual();
    co_await target->ModifiyAndApplyDamageAsync(damage, multiplier, caster, this);
    co_await AfterImpactionVisual(caster, target);
}

std::optional<float> CustomDamageImpaction::GetAttr(AbilityAttr attr, int grade, float mul, AttrShowMode& mode) const {
    const auto row = GetGradeValue(grade);
    switch (attr) {
        case AbilityAttr::Value:
            mode = AttrShowMode::RawInt;
            // The plain damage, without the bonus for flags. That factor is given separately as
            // Impact, and the strength of the cast doesn't scale it.
            return row.Damage * mul;
        case AbilityAttr::Impact:
            mode = AttrShowMode::Multipier;
            return row.HasFlagMul;
        default:
            return ImpactionConfig::GetAttr(attr, grade, mul, mode);
    }
}

std::string MultiDamageGrade::ToString() const { return Engine::Format("{0}x{1}", damage, repeats); }

Task<> MultiDamageImpaction::ApplyAsync(int grade, float multiplier, PlayerRef caster, PlayerRef target) const {
    const auto row = GetGradeValue(grade);
    float hitChance = row.HitChanceStart();
    // The hit chance carries over from one attempt to the next, so the attempts have to run in
    // order. With 0 repeats nothing happens, not even a visual.
    for (int i = 0; i < row.Repeats(); ++i) {
        const bool isHit = RandUtils::Range01() <= hitChance;
        // Drawn for misses too, so each attempt takes two random numbers, but it raises the damage
        // only of a hit.
        const bool isCrit = RandUtils::Range01() <= row.CritChance();
        const auto visual = ChooseVisual(isHit, isCrit);
        co_await ShowBeforeImpaction(visual, caster, target);
        ShakeCamera(visual);
        // A miss has already shown its visual and gone through ShakeCamera; it skips only the
        // damage and the closing visual. A critical hit of 10 with a factor of 1.5 deals 15 before
        // the multiplier.
        if (isHit) {
            const auto baseDamage = static_cast<float>(row.Damage());
            const float damage = isCrit ? baseDamage * row.CritMul() : baseDamage;
            co_await target->ModifiyAndApplyDamageAsync(damage, multiplier, caster, this);
            co_await AfterImpactionVisual(caster, target);
        }
        // Moves after hits and misses alike. A start of 0.5 with a change of 0.2 gives 0.7, 0.9
        // and then 1, where it stays; a negative change stops at 0.
        hitChance = std::clamp(hitChance + row.HitChanceChange(), 0.0f, 1.0f);
    }
}

Engine::Ref<AbilityVisualConfig> MultiDamageImpaction::ChooseVisual(bool isHit, bool isCrit) const {
    // Checked before the crit, so an attempt that misses and also drew a crit shows the miss
    // visual if one is set.
    if (!isHit && missVisualConfig) return missVisualConfig;
    if (isCrit && critVisualConfig) return critVisualConfig;
    return VisualConfig();
}

std::optional<float> MultiDamageImpaction::GetAttr(AbilityAttr attr, int grade, float mul, AttrShowMode& mode) const {
    const auto row = GetGradeValue(grade);
    // Captures mode by reference, so each case sets the caller's mode and returns its number in
    // one step.
    const auto show = [&mode](AttrShowMode newMode, float value) {
        mode = newMode;
        return value;
    };
    switch (attr) {
        case AbilityAttr::Value:
            // The damage of one hit, not of the series: 10 with a mul of 1.5 shows 15 however many
            // repeats there are. Repeats, chances and the crit factor aren't scaled by mul.
            return show(AttrShowMode::RawInt, static_cast<float>(row.Damage()) * mul);
        case AbilityAttr::Impact:
            return show(AttrShowMode::RawPercents, row.CritChance());
        case AbilityAttr::Repeats:
            return show(AttrShowMode::RawInt, static_cast<float>(row.Repeats()));
        case AbilityAttr::CritMul:
            return show(AttrShowMode::Multipier, row.CritMul());
        case AbilityAttr::HitChanceStart:
            return show(AttrShowMode::RawPercents, row.HitChanceStart());
        case AbilityAttr::HitChanceChange:
            return show(AttrShowMode::RawPercents, row.HitChanceChange());
        default:
            return ImpactionConfig::GetAttr(attr, grade, mul, mode);
    }
}

Task<> ChipsStackImpaction::ApplyAsync(int, float multiplier, PlayerRef caster, PlayerRef target) const {
    // Only the visual gets the rounded multiplier; the damage below uses the exact one. Halves go
    // to the even neighbour, so 2.5 gives 2 and 3.5 gives 4.
    co_await BeforeImpactionVisual(caster, target, static_cast<float>(Engine::RoundHalfEven(multiplier)));
    // The grade plays no part: the base is the one value of the asset, and only the multiplier
    // makes one merge stronger than another.
    co_await target->ModifiyAndApplyDamageAsync(static_cast<float>(value), multiplier, caster, this);
    co_await AfterImpactionVisual(caster, target);
}

}  // namespace Configs::Abilities
