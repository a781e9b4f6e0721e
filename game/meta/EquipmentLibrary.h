#pragma once

#include "game/combat/configs/CapeConfig.h"
#include "game/combat/configs/HatConfig.h"
#include "game/combat/configs/StaffConfig.h"

namespace Configs::Equipment {

/// All equipment of the game.
class EquipmentLibrary final : public Engine::Asset {
public:
    const std::vector<Engine::Ref<AEquipmentConfig>>& AllEquipment() const { return allEquipment; }
    const std::vector<Engine::Ref<HatConfig>>& Hats() const { return hats; }
    const std::vector<Engine::Ref<CapeConfig>>& Capes() const { return capes; }
    const std::vector<Engine::Ref<StaffConfig>>& Staffs() const { return staffs; }

private:
    std::vector<Engine::Ref<AEquipmentConfig>> allEquipment;
    std::vector<Engine::Ref<HatConfig>> hats;
    std::vector<Engine::Ref<CapeConfig>> capes;
    std::vector<Engine::Ref<StaffConfig>> staffs;

    BOOST_DESCRIBE_CLASS(EquipmentLibrary, (Engine::Asset), (), (), (allEquipment, hats, capes, staffs))
};

}  // namespace Configs::Equipment
