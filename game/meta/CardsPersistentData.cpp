#include "game/meta/CardsPersistentData.h"

namespace Contexts::Kernel::Persistent {

void CardsPersistentDataProvider::SetCardData(const std::string& cardId, CardData data) {
    Data().Cards.insert_or_assign(cardId, data);
    Save();
}

}  // namespace Contexts::Kernel::Persistent
