/*
 * Multiplies damage and healing by the factors of the hat's grade, and passes on unchanged what
 * the hat doesn't affect.
 */
#include "game/combat/configs/HatConfig.h"

#include "game/combat/configs/IImpactionTypeInfo.h"

namespace Configs::Equipment {

float HatConfig::ModifyGivenDamage(int grade, float damage, const Abilities::IImpactionTypeInfo& damageType) const {
    const auto& gradeConfig = GetGradeConfig(grade);
    if (!Affects(damageType)) return damage;
    // With factors of 1.2 for abilities and 1.1 for merges, a hit of 100 becomes 120 or 110.
    return damage * (damageType.SourceAbility() ? gradeConfig.AbilityDamageMul() : gradeConfig.ChipStackDamageMul());
}

float HatConfig::ModifyHealValue(int grade, float heal, const Abilities::IImpactionTypeInfo& healType) const {
    const auto& gradeConfig = GetGradeConfig(grade);
    return Affects(healType) ? heal * gradeConfig.AbilityHealMul() : heal;
}

}  // namespace Configs::Equipment
