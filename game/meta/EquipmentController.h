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

/// What the player's hero wears. A piece whose card isn't unlocked may be worn, but does nothing.
class EquipmentController final : public Engine::Object, public ::Controllers::IController, public Orvex::IDisposable {
public:
    using EquipSlotType = Configs::Equipment::EquipSlotType;
    using Item = Engine::Ref<const Configs::Equipment::AEquipmentConfig>;
    using StaffAbility = Engine::Ref<const Configs::Abilities::StaffAbilityConfig>;

    /// A piece that is worn, and what it is worth now; both empty when there is none.
    template <class T>
    struct Worn {
        Engine::Ref<const Configs::Equipment::GradedEquipmentConfig<T>> Item;
        Engine::Ref<const T> Step;
    };

    static constexpr std::array EquipSlots{EquipSlotType::Hat, EquipSlotType::Cape, EquipSlotType::Staff};

    Engine::Task<> InitializeAsync() override;
    void Dispose() override {}

    // Every piece of the game, by the ids of their cards.
    const auto& AllEquip() const { return equipmentDataProvider->AllEquipment(); }
    std::vector<Item> GetAllAvailableEquipment() const;
    Item TryGetEquipmentConfig(const std::string& id) const { return equipmentDataProvider->TryGetEquipmentConfig(id); }

    // What is worn.
    std::vector<std::string> GetCurrentEquipmentIds() const;
    Engine::OrderedMap<EquipSlotType, Item> GetCurrentSlots() const;
    /// What counts in battle, each piece with its card's grade.
    Engine::OrderedMap<Item, int> GetCurrentEquipment() const;
    /// `TryGetCurGradeConfig<HatGradeConfig>()`
    template <class T>
    Worn<T> TryGetCurGradeConfig() const;
    bool IsItemEquiped(const std::string& id) const;
    bool isStaffEquipped() const { return !WornIn(EquipSlotType::Staff).empty(); }
    /// None without a staff.
    StaffAbility TryGetStaffAbility() const;

    /// In place of what was in its slot.
    void AddCurrentEquipment(Item item);
    void DelCurrentEquipment(Item item);
    /// Takes the staff with this ability off, if it is worn. Always true.
    bool TryDelStaff(StaffAbility staffAbility);

    /// A health with what is worn added to it.
    int CalcModifiedHP(int baseHP) const;

private:
    std::string WornIn(EquipSlotType slot) const;
    static void TellSlot(const Configs::Equipment::AEquipmentConfig& item, const std::string& equipId);

    Engine::Ref<CardsController> cardsController;
    Engine::Ref<HeroStatsController> heroStatsController;
    Engine::Ref<DataProviders::EquipmentDataProvider> equipmentDataProvider;
    Engine::Ref<Persistent::EquipPersistentDataProvider> persistentData;
};

template <class T>
EquipmentController::Worn<T> EquipmentController::TryGetCurGradeConfig() const {
    Worn<T> worn;
    for (const auto& [item, grade] : GetCurrentEquipment()) {
        if (const auto graded = item.template As<const Configs::Equipment::GradedEquipmentConfig<T>>()) {
            worn = {graded, &graded->GetGradeConfig(grade)};
        }
    }
    return worn;
}

}  // namespace Contexts::Kernel::Controllers
