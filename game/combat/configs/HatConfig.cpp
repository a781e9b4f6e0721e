#include "game/combat/configs/HatConfig.h"

#include "game/combat/configs/IImpactionTypeInfo.h"
#include "game/shared/Localization.h"

#include <algorithm>

namespace Configs::Equipment {

std::string HatConfig::TitleText() const { return GameUtils::SafeGetLocalizedString(title); }
std::string HatConfig::DescriptionText() const { return GameUtils::SafeGetLocalizedString(description); }

float HatConfig::ModifyMaxHealth(int grade, float value) const {
    return value + static_cast<float>(GetGradeConfig(grade).AddMaxHealth());
}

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
