#pragma once

#include "engine/words/LocalizedString.h"
#include "game/combat/configs/AEquipmentConfig.h"
#include "game/combat/configs/Modifiers.h"

namespace Configs::Equipment {

/// Shares of a hit that never arrive, from 0 to 1.
class CapeGradeConfig final : public Engine::Asset {
public:
    int AddMaxHealth() const { return addMaxHealth; }
    float ChipStackResist() const { return chipStackResist; }
    float AbilityResist() const { return abilityResist; }

private:
    int addMaxHealth = 0;
    float chipStackResist = 0;
    float abilityResist = 0;

    BOOST_DESCRIBE_CLASS(CapeGradeConfig, (Engine::Asset), (), (), (addMaxHealth, chipStackResist, abilityResist))
};

/// Softens the hits that its wearer takes, in some colours.
class CapeConfig final : public GradedEquipmentConfig<CapeGradeConfig>,
                         public IMaxHealthModifier,
                         public Abilities::ITakenDamageModifier {
public:
    EquipSlotType SlotType() const override { return EquipSlotType::Cape; }
    std::string TitleText() const override;
    std::string DescriptionText() const override;
    const std::vector<std::string>& ImpactionTypes() const override { return affectsImpactionTypes; }

    float ModifyMaxHealth(int grade, float value) const override;
    float ModifyTakenDamage(int grade, float damage, const Abilities::IImpactionTypeInfo& damageType) const override;

private:
    std::vector<std::string> affectsImpactionTypes;
    Engine::LocalizedString title;
    Engine::LocalizedString description;

    BOOST_DESCRIBE_CLASS(
        CapeConfig, (GradedEquipmentConfig<CapeGradeConfig>), (), (), (affectsImpactionTypes, title, description))
};

}  // namespace Configs::Equipment
