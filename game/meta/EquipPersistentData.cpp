#include "game/meta/EquipPersistentData.h"

namespace Contexts::Kernel::Persistent {

void EquipPersistentDataProvider::SetEquipSlot(Configs::Equipment::EquipSlotType slot, const std::string& equipId) {
    Data().Equip.insert_or_assign(slot, equipId);
    Save();
}

}  // namespace Contexts::Kernel::Persistent
