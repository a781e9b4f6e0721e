#pragma once

#include "engine/values/OrderedMap.h"
#include "framework/persistence/PersistentDataProvider.h"

#include <string>

#include <boost/describe.hpp>

namespace Contexts::Kernel::Persistent {

struct CardData {
    int CurGrade = 0;  // -1 while it isn't unlocked
};
BOOST_DESCRIBE_STRUCT(CardData, (), (CurGrade))

struct CardsPersistentData : Orvex::PersistentData::IPersistentData {
    Engine::OrderedMap<std::string, CardData> Cards;
};
BOOST_DESCRIBE_STRUCT(CardsPersistentData, (), (Cards))

class CardsPersistentDataProvider final : public Orvex::PersistentData::PersistentDataProvider<CardsPersistentData> {
public:
    const Engine::OrderedMap<std::string, CardData>& Cards() { return Data().Cards; }
    /// Also saves the record.
    void SetCardData(const std::string& cardId, CardData data);
};

}  // namespace Contexts::Kernel::Persistent
