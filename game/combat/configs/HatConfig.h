/*
 * Defines an item that scales its wearer's damage and healing in chosen colours. `HatConfig` holds
 * the colours, while the numbers for each grade are in a `HatGradeConfig`. A hit or heal reaches
 * the hat through the modifier interfaces, and the grade passed along selects the numbers.
 */
#pragma once

#include "game/combat/configs/AEquipmentConfig.h"

namespace Configs::Equipment {

// A hat's values for one grade. The multipliers are plain factors: 1.25 turns 100 into 125.
class HatGradeConfig final : public Engine::Asset {
public:
    int AddMaxHealth() const { return addMaxHealth; }
    float ChipStackDamageMul() const { return chipStackDamageMul; }
    float AbilityDamageMul() const { return abilityDamageMul; }
    // Applies to a heal with or without a source ability, unlike damage, which has a factor for
    // each case.
    float AbilityHealMul() const { return abilityHealMul; }

private:
    int addMaxHealth = 0;
    // The factors start at 1 so that one left unset changes nothing; 0 would wipe out the damage
    // or heal.
    float chipStackDamageMul = 1;
    float abilityDamageMul = 1;
    float abilityHealMul = 1;

    BOOST_DESCRIBE_CLASS(
        HatGradeConfig, (Engine::Asset), (), (), (addMaxHealth, chipStackDamageMul, abilityDamageMul, abilityHealMul))
};

/// Increases its wearer's damage and healing in some colours.
class HatConfig final : public GradedEquipmentConfig<HatGradeConfig>,
                        public Abilities::IGivenDamageModifier,
                        public Abilities::IHealValueModifier {
public:
    EquipSlotType SlotType() const override { return EquipSlotType::Hat; }
    const std::vector<std::string>& ImpactionTypes() const override { return affectsImpactionsTypes; }

    float ModifyGivenDamage(int grade, float damage, const Abilities::IImpactionTypeInfo& damageType) const override;
    float ModifyHealValue(int grade, float heal, const Abilities::IImpactionTypeInfo& healType) const override;

private:
    std::vector<std::string> affectsImpactionsTypes;

    BOOST_DESCRIBE_CLASS(HatConfig, (GradedEquipmentConfig<HatGradeConfig>), (), (), (affectsImpactionsTypes))
};

}  // namespace Configs::Equipment
