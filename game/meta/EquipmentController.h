#pragma once

#include "framework/core/IDisposable.h"
#include "game/app/IController.h"
#include "game/meta/EquipPersistentData.h"
#include "game/meta/EquipmentDataProvider.h"

#include <array>
#include <string>
#include <vector>

namespace Contexts::Kernel::Controllers {

class CardsController;
class HeroStatsController;

/// The equipment of the player's hero. An item whose card isn't unlocked can be worn, but has no effect.
class EquipmentController final : public Engine::Object, public ::Controllers::IController, public Orvex::IDisposable {
public:
    using EquipSlotType = Configs::Equipment::EquipSlotType;
    using Item = Engine::Ref<const Configs::Equipment::AEquipmentConfig>;
    using StaffAbility = Engine::Ref<const Configs::Abilities::StaffAbilityConfig>;

    /// A worn item and its values at the current grade; both null if there is none.
    template <class T>
    struct EquippedItem {
        Engine::Ref<const Configs::Equipment::GradedEquipmentConfig<T>> Item;
        Engine::Ref<const T> GradeConfig;
    };

    static constexpr std::array EquipSlots{EquipSlotType::Hat, EquipSlotType::Cape, EquipSlotType::Staff};

    Engine::Task<> InitializeAsync() override;
    void Dispose() override {}

    // All equipment of the game, by card id.
    const auto& AllEquip() const { return equipmentDataProvider->AllEquipment(); }
    std::vector<Item> GetAllAvailableEquipment() const;
    Item TryGetEquipmentConfig(const std::string& id) const { return equipmentDataProvider->TryGetEquipmentConfig(id); }

    // Worn equipment.
    std::vector<std::string> GetCurrentEquipmentIds() const;
    Engine::OrderedMap<EquipSlotType, Item> GetCurrentSlots() const;
    /// Returns the worn items that have an effect, each with its card's grade.
    Engine::OrderedMap<Item, int> GetCurrentEquipment() const;
    /// For example, `TryGetCurGradeConfig<HatGradeConfig>()` returns the worn hat.
    template <class T>
    EquippedItem<T> TryGetCurGradeConfig() const;
    bool IsItemEquiped(const std::string& id) const;
    bool isStaffEquipped() const { return !EquippedItemId(EquipSlotType::Staff).empty(); }
    /// Returns null without a staff.
    StaffAbility TryGetStaffAbility() const;

    /// Puts the item on, in place of the one in its slot.
    void AddCurrentEquipment(Item item);
    void DelCurrentEquipment(Item item);
    /// Takes off the staff with this ability, if it is worn. Always returns true.
    bool TryDelStaff(StaffAbility staffAbility);

    /// Returns `baseHP` with the bonuses of the worn items.
    int CalcModifiedHP(int baseHP) const;

private:
    std::string EquippedItemId(EquipSlotType slot) const;
    static void PublishSlotChanged(const Configs::Equipment::AEquipmentConfig& item, const std::string& equipId);

    Engine::Ref<CardsController> cardsController;
    Engine::Ref<HeroStatsController> heroStatsController;
    Engine::Ref<DataProviders::EquipmentDataProvider> equipmentDataProvider;
    Engine::Ref<Persistent::EquipPersistentDataProvider> persistentData;
};

template <class T>
EquipmentController::EquippedItem<T> EquipmentController::TryGetCurGradeConfig() const {
    EquippedItem<T> equipped;
    for (const auto& [item, grade] : GetCurrentEquipment()) {
        if (const auto graded = item.template As<const Configs::Equipment::GradedEquipmentConfig<T>>()) {
            equipped = {graded, &graded->GetGradeConfig(grade)};
        }
    }
    return equipped;
}

}  // namespace Contexts::Kernel::Controllers
