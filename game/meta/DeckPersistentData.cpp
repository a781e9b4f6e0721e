#include "game/meta/DeckPersistentData.h"

namespace Contexts::Kernel::Persistent {

void DeckPersistentDataProvider::SetAbilityForChip(const std::string& chipId, const std::string& abilityId) {
    Data().Deck.insert_or_assign(chipId, abilityId);
    Save();
}

}  // namespace Contexts::Kernel::Persistent
