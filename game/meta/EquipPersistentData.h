#pragma once

#include "engine/values/OrderedMap.h"
#include "framework/persistence/PersistentDataProvider.h"
#include "game/combat/configs/EquipSlotType.h"

#include <string>

#include <boost/describe.hpp>

namespace Contexts::Kernel::Persistent {

struct EquipPersistentData : Orvex::PersistentData::IPersistentData {
    Engine::OrderedMap<Configs::Equipment::EquipSlotType, std::string> Equip;  // item ids; empty if taken off
};
BOOST_DESCRIBE_STRUCT(EquipPersistentData, (), (Equip))

class EquipPersistentDataProvider final : public Orvex::PersistentData::PersistentDataProvider<EquipPersistentData> {
public:
    const Engine::OrderedMap<Configs::Equipment::EquipSlotType, std::string>& Equip() { return Data().Equip; }
    /// Also saves the record.
    void SetEquipSlot(Configs::Equipment::EquipSlotType slot, const std::string& equipId);
};

}  // namespace Contexts::Kernel::Persistent
