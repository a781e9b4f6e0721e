#include "game/combat/configs/HatConfig.h"

#include "game/combat/configs/IImpactionTypeInfo.h"

namespace Configs::Equipment {

float HatConfig::ModifyGivenDamage(int grade, float damage, const Abilities::IImpactionTypeInfo& damageType) const {
    const auto& step = GetGradeConfig(grade);
    if (!Affects(damageType)) return damage;
    return damage * (damageType.SourceAbility() ? step.AbilityDamageMul() : step.ChipStackDamageMul());
}

float HatConfig::ModifyHealValue(int grade, float heal, const Abilities::IImpactionTypeInfo& healType) const {
    const auto& step = GetGradeConfig(grade);
    return Affects(healType) ? heal * step.AbilityHealMul() : heal;
}

}  // namespace Configs::Equipment
