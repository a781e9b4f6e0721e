#pragma once

#include "engine/values/DateTime.h"
#include "engine/values/OrderedMap.h"
#include "framework/persistence/PersistentDataProvider.h"

#include <string>

#include <boost/describe.hpp>

namespace Contexts::Kernel::Persistent {

/// The goods of one daily offer.
struct DailyOfferData {
    std::string PayoutId;  // its id in the wallet
    int PayoutCount = 0;
    bool IsBought = false;
};
BOOST_DESCRIBE_STRUCT(DailyOfferData, (), (PayoutId, PayoutCount, IsBought))

struct DailyOffersPersistentData : Orvex::PersistentData::IPersistentData {
    Engine::OrderedMap<std::string, DailyOfferData> Offers;  // by the offer's name
    Engine::DateTime OfferDate;                              // the day for which the offers were drawn
};
BOOST_DESCRIBE_STRUCT(DailyOffersPersistentData, (), (Offers, OfferDate))

class DailyOffersPersistentDataProvider final
    : public Orvex::PersistentData::PersistentDataProvider<DailyOffersPersistentData> {};

}  // namespace Contexts::Kernel::Persistent
