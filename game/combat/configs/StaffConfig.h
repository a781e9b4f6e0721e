#pragma once

#include "game/combat/configs/AEquipmentConfig.h"
#include "game/combat/configs/AbilityData.h"

namespace Configs::Equipment {

/// Gives its bearer a power that chips of all colours charge.
class StaffConfig final : public AEquipmentConfig {
public:
    EquipSlotType SlotType() const override { return EquipSlotType::Staff; }
    // Those of its power.
    std::string TitleText() const override;
    std::string DescriptionText() const override;

    Engine::Ref<const Abilities::StaffAbilityConfig> StaffAbility() const { return staffAbility; }

protected:
    void OnLoaded() override;

private:
    Engine::Ref<Abilities::StaffAbilityConfig> staffAbility;

    BOOST_DESCRIBE_CLASS(StaffConfig, (AEquipmentConfig), (), (), (staffAbility))
};

}  // namespace Configs::Equipment
