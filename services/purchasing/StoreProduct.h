#pragma once

#include "engine/values/Decimal.h"

#include <string>

#include <boost/describe/enum.hpp>

namespace Orvex::Purchasing {

enum class InAppType { Consumable = 0, NonConsumable = 1, Subscriber = 2 };
BOOST_DESCRIBE_ENUM(InAppType, Consumable, NonConsumable, Subscriber)

/// What the store tells of a product, in the player's language and currency.
struct StoreProduct {
    std::string Id;
    std::string TransactionId;  // of the purchase that it is told with
    Purchasing::InAppType InAppType = Purchasing::InAppType::Consumable;
    std::string LocalizedTitle;
    std::string LocalizedDescription;
    Engine::Decimal LocalizedPrice;
    std::string LocalizedPriceString;  // as screens show it
    std::string IsoCurrencyCode;
};

}  // namespace Orvex::Purchasing
