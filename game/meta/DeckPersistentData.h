#pragma once

#include "engine/values/OrderedMap.h"
#include "framework/persistence/PersistentDataProvider.h"

#include <string>

#include <boost/describe.hpp>

namespace Contexts::Kernel::Persistent {

struct DeckPersistentData : Orvex::PersistentData::IPersistentData {
    Engine::OrderedMap<std::string, std::string> Deck;  // spell ids by chip id; empty if removed
};
BOOST_DESCRIBE_STRUCT(DeckPersistentData, (), (Deck))

class DeckPersistentDataProvider final : public Orvex::PersistentData::PersistentDataProvider<DeckPersistentData> {
public:
    const Engine::OrderedMap<std::string, std::string>& Deck() { return Data().Deck; }
    /// Also saves the record.
    void SetAbilityForChip(const std::string& chipId, const std::string& abilityId);
};

}  // namespace Contexts::Kernel::Persistent
