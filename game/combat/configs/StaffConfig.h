#pragma once

#include "game/combat/configs/AEquipmentConfig.h"
#include "game/combat/configs/AbilityData.h"

namespace Configs::Equipment {

/// A staff: an item with an ability that chips of any colour charge.
class StaffConfig final : public AEquipmentConfig {
public:
    EquipSlotType SlotType() const override { return EquipSlotType::Staff; }
    // Taken from its ability.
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
