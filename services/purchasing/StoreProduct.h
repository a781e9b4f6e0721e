#pragma once

#include "engine/values/Decimal.h"

#include <string>

#include <boost/describe/enum.hpp>

namespace Orvex::Purchasing {

enum class InAppType { Consumable = 0, NonConsumable = 1, Subscriber = 2 };
BOOST_DESCRIBE_ENUM(InAppType, Consumable, NonConsumable, Subscriber)

/// A product as the store describes it, in the player's language and currency.
struct StoreProduct {
    std::string Id;
    std::string TransactionId;  // of the payment being reported; otherwise empty
    Purchasing::InAppType InAppType = Purchasing::InAppType::Consumable;
    std::string LocalizedTitle;
    std::string LocalizedDescription;
    Engine::Decimal LocalizedPrice;
    std::string LocalizedPriceString;  // formatted for display
    std::string IsoCurrencyCode;
};

}  // namespace Orvex::Purchasing
