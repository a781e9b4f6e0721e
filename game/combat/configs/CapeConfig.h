#pragma once

#include "game/combat/configs/AEquipmentConfig.h"

namespace Configs::Equipment {

/// A cape's values for one grade. Resistances are the absorbed share of a hit, from 0 to 1.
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

/// Reduces the damage of some colours that its wearer takes.
class CapeConfig final : public GradedEquipmentConfig<CapeGradeConfig>, public Abilities::ITakenDamageModifier {
public:
    EquipSlotType SlotType() const override { return EquipSlotType::Cape; }
    const std::vector<std::string>& ImpactionTypes() const override { return affectsImpactionTypes; }

    float ModifyTakenDamage(int grade, float damage, const Abilities::IImpactionTypeInfo& damageType) const override;

private:
    std::vector<std::string> affectsImpactionTypes;

    BOOST_DESCRIBE_CLASS(CapeConfig, (GradedEquipmentConfig<CapeGradeConfig>), (), (), (affectsImpactionTypes))
};

}  // namespace Configs::Equipment
