#pragma once

#include "engine/values/OrderedMap.h"
#include "game/app/DataProvidersLocator.h"
#include "game/meta/EquipmentLibrary.h"

namespace DataProviders {

/// All equipment of the game, by card id.
class EquipmentDataProvider final : public Engine::Object, public IDataProvider {
public:
    template <class T>
    using ById = Engine::OrderedMap<std::string, Engine::Ref<T>>;

    Engine::Task<> InitializeAsync() override;

    const ById<Configs::Equipment::AEquipmentConfig>& AllEquipment() const { return allEquipment; }
    const ById<Configs::Equipment::HatConfig>& Hats() const { return hats; }
    const ById<Configs::Equipment::CapeConfig>& Capes() const { return capes; }
    const ById<Configs::Equipment::StaffConfig>& Staffs() const { return staffs; }

    /// Returns null if there is no such item, or if it isn't a `T`.
    template <class T = Configs::Equipment::AEquipmentConfig>
    Engine::Ref<const T> TryGetEquipmentConfig(const std::string& id) const {
        const auto* item = allEquipment.TryGet(id);
        return item ? item->template As<const T>() : Engine::Ref<const T>();
    }

private:
    ById<Configs::Equipment::AEquipmentConfig> allEquipment;
    ById<Configs::Equipment::HatConfig> hats;
    ById<Configs::Equipment::CapeConfig> capes;
    ById<Configs::Equipment::StaffConfig> staffs;
};

}  // namespace DataProviders
