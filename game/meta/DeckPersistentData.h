#pragma once

#include "engine/values/OrderedMap.h"
#include "framework/persistence/PersistentDataProvider.h"

#include <string>

#include <boost/describe.hpp>

namespace Contexts::Kernel::Persistent {

struct DeckPersistentData : Orvex::PersistentData::IPersistentData {
    Engine::OrderedMap<std::string, std::string> Deck;  // the spell's id by the chip's; empty when it was taken out
};
BOOST_DESCRIBE_STRUCT(DeckPersistentData, (), (Deck))

class DeckPersistentDataProvider final : public Orvex::PersistentData::PersistentDataProvider<DeckPersistentData> {
public:
    const Engine::OrderedMap<std::string, std::string>& Deck() { return Data().Deck; }
    /// Written.
    void SetAbilityForChip(const std::string& chipId, const std::string& abilityId);
};

}  // namespace Contexts::Kernel::Persistent
