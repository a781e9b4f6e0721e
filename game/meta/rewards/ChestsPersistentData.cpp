#include "game/meta/rewards/ChestsPersistentData.h"

namespace Contexts::Kernel::Persistent {

void ChestsPersistentDataProvider::SetSlotsCount(int value) {
    Data().SlotsCount = value;
    Save();
}

}  // namespace Contexts::Kernel::Persistent
