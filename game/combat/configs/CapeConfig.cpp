#include "game/combat/configs/CapeConfig.h"

#include "game/combat/configs/IImpactionTypeInfo.h"
#include "game/shared/Localization.h"

#include <algorithm>

namespace Configs::Equipment {

std::string CapeConfig::TitleText() const { return GameUtils::SafeGetLocalizedString(title); }
std::string CapeConfig::DescriptionText() const { return GameUtils::SafeGetLocalizedString(description); }

float CapeConfig::ModifyMaxHealth(int grade, float value) const {
    return value + static_cast<float>(GetGradeConfig(grade).AddMaxHealth());
}

float CapeConfig::ModifyTakenDamage(int grade, float damage, const Abilities::IImpactionTypeInfo& damageType) const {
    const auto& step = GetGradeConfig(grade);
    if (!Affects(damageType)) return damage;
    const float resist = damageType.SourceAbility() ? step.AbilityResist() : step.ChipStackResist();
    return damage * (1 - std::clamp(resist, 0.0f, 1.0f));
}

}  // namespace Configs::Equipment
