#pragma once

#include "framework/core/IDisposable.h"
#include "game/app/IController.h"
#include "game/meta/EquipPersistentData.h"

#include <array>
#include <string>
#include <vector>

namespace Configs::Abilities {
class StaffAbilityConfig;
}
namespace Configs::Equipment {
class AEquipmentConfig;
}
namespace DataProviders {
class EquipmentDataProvider;
}

namespace Contexts::Kernel::Controllers {

class CardsController;
class HeroStatsController;

/// What the player's hero wears. A piece whose card isn't unlocked may be worn, but does nothing.
class EquipmentController final : public Engine::Object, public ::Controllers::IController, public Orvex::IDisposable {
public:
    using EquipSlotType = Configs::Equipment::EquipSlotType;
    using Item = Engine::Ref<const Configs::Equipment::AEquipmentConfig>;
    using StaffAbility = Engine::Ref<const Configs::Abilities::StaffAbilityConfig>;

    static constexpr std::array EquipSlots{EquipSlotType::Hat, EquipSlotType::Cape, EquipSlotType::Staff};

    Engine::Task<> InitializeAsync() override;
    void Dispose() override {}

    /// Every piece of the game.
    std::vector<Item> GetAllAvailableEquipment() const;
    Item TryGetEquipmentConfig(const std::string& id) const;

    // What is worn.
    std::vector<std::string> GetCurrentEquipmentIds() const;
    Engine::OrderedMap<EquipSlotType, Item> GetCurrentSlots() const;
    /// What counts in battle, each piece with its card's grade.
    Engine::OrderedMap<Item, int> GetCurrentEquipment() const;
    bool IsItemEquiped(const std::string& id) const;
    bool isStaffEquipped() const;
    /// None without a staff.
    StaffAbility TryGetStaffAbility() const;

    /// In place of what was in its slot.
    void AddCurrentEquipment(Item item);
    void DelCurrentEquipment(Item item);
    /// Takes the staff with this ability off, if it is worn. Always true.
    bool TryDelStaff(const StaffAbility& staffAbility);

    /// A health with what is worn added to it.
    int CalcModifiedHP(int baseHP) const;

private:
    Engine::Ref<CardsController> cardsController;
    Engine::Ref<HeroStatsController> heroStatsController;
    Engine::Ref<DataProviders::EquipmentDataProvider> equipmentDataProvider;
    Engine::Ref<Persistent::EquipPersistentDataProvider> persistentData;
};

}  // namespace Contexts::Kernel::Controllers
