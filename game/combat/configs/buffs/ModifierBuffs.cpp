/*
 * Implements buffs that rescale an amount of damage or healing, and buffs that answer one with a
 * further hit. The Modify methods only compute and return a number, while the Reflect and Repeat
 * methods await an opening visual, the extra damage and a closing visual in turn. Each reads its
 * factor or share from the table by grade, and the methods are const, so one config keeps no
 * record of earlier hits.
 */
#include "game/combat/configs/buffs/ModifierBuffs.h"

#include "game/combat/Player.h"
#include "game/shared/RandUtils.h"

#include <algorithm>

namespace Configs::Abilities {

using Engine::Ref;
using Engine::Task;
using Type = IImpactionTypeInfo;

float MulGivenDamageBuff::ModifyGivenDamage(int grade, float damage, const Type&) const {
    return damage * GetGradeValue(grade);
}

float MulTakenDamageDebuff::ModifyTakenDamage(int grade, float damage, const Type&) const {
    return damage * GetGradeValue(grade);
}

float MulHealDebuff::ModifyHealValue(int grade, float heal, const Type&) const { return heal * GetGradeValue(grade); }

float FailChanceDebuff::ModifyGivenDamage(int grade, float damage, const Type&) const {
    // One draw decides the whole hit: with a chance of 0.25, a draw of 0.2 gives 0 and a draw of
    // 0.6 leaves the damage as it was.
    return RandUtils::Range01() <= GetGradeValue(grade) ? 0 : damage;
}

float IceArmorBuff::ModifyTakenDamage(int grade, float damage, const Type&) const {
    // A share of 0.3 turns a hit of 50 into 35. A share above 1 would make the result negative, so
    // it stops at 0.
    return std::max((1 - GetGradeValue(grade)) * damage, 0.0f);
}
Task<> IceArmorBuff::ReflectDamageAsync(
    int grade, float damage, Ref<const Type>, PlayerRef buffOwner, PlayerRef damageCaster, PlayerRef) const {
    co_await BeforeImpactionVisual(buffOwner, damageCaster);
    // The attacker counts as the caster: its own modifiers apply. Armour of the same ability won't reflect this hit.
    co_await damageCaster->ModifiyAndApplyDamageAsync(GetGradeValue(grade) * damage, 1, damageCaster, this);
    co_await AfterImpactionVisual(buffOwner, damageCaster);
}

float HealToDamageDebuff::ModifyHealValue(int grade, float heal, const Type&) const {
    return std::max((1 - GetGradeValue(grade)) * heal, 0.0f);
}
Task<> HealToDamageDebuff::ReflectHealAsync(
    int grade, float heal, Ref<const Type>, PlayerRef buffOwner, PlayerRef healCaster, PlayerRef) const {
    // The healer's might is multiplied in here, yet the hit names the owner as its caster. A share
    // of 0.5, a heal of 40 and a might of 1.2 give 24.
    const float damage = GetGradeValue(grade) * heal * healCaster->EquipComponent()->MightMul();
    co_await BeforeImpactionVisual(buffOwner, buffOwner);
    co_await buffOwner->ApplyModifiedDamageAsync(damage, buffOwner, damage, this);
    co_await AfterImpactionVisual(buffOwner, buffOwner);
}

Task<> DamageSelfDebuff::RepeatDamageAsync(
    int grade, float damage, Ref<const Type>, PlayerRef buffOwner, PlayerRef, PlayerRef) const {
    co_await BeforeImpactionVisual(buffOwner, buffOwner);
    co_await buffOwner->ModifiyAndApplyDamageAsync(GetGradeValue(grade) * damage, 1, buffOwner, this);
    co_await AfterImpactionVisual(buffOwner, buffOwner);
}

Task<> TotemSummonBuff::RepeatDamageAsync(
    int grade, float damage, Ref<const Type> damageType, PlayerRef buffOwner, PlayerRef damageTarget, PlayerRef) const {
    const bool isMerge = !damageType->SourceAbility();
    // Leaves before any visual unless the damage has no source ability and its type is listed. An
    // empty list therefore repeats nothing.
    if (!isMerge || std::ranges::count(affectsImpactionsTypes, damageType->ImpactionType()) == 0) co_return;
    co_await BeforeImpactionVisual(buffOwner, damageTarget);
    co_await damageTarget->ModifiyAndApplyDamageAsync(GetGradeValue(grade) * damage, 1, buffOwner, this);
    co_await AfterImpactionVisual(buffOwner, damageTarget);
}

}  // namespace Configs::Abilities
