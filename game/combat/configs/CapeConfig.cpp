/*
 * Lowers a hit by the resistance of the cape's grade, provided that the cape affects the hit's
 * colour.
 */
#include "game/combat/configs/CapeConfig.h"

#include "game/combat/configs/IImpactionTypeInfo.h"

#include <algorithm>

namespace Configs::Equipment {

float CapeConfig::ModifyTakenDamage(int grade, float damage, const Abilities::IImpactionTypeInfo& damageType) const {
    const auto& gradeConfig = GetGradeConfig(grade);
    if (!Affects(damageType)) return damage;
    const float resist = damageType.SourceAbility() ? gradeConfig.AbilityResist() : gradeConfig.ChipStackResist();
    // The clamp keeps a hit from turning negative or growing: of 200 damage, a resistance of 0.25
    // leaves 150, and 1.5 leaves 0.
    return damage * (1 - std::clamp(resist, 0.0f, 1.0f));
}

}  // namespace Configs::Equipment
