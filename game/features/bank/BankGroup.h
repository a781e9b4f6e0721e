#pragma once

#include "game/meta/Currency.h"

#include <boost/describe/enum.hpp>

namespace Configs::Bank {

/// The sections of the shop.
enum class BankGroup { DailyOffer = 0, Chests = 1, Coins = 2, Emeralds = 3, AdvertisingPack = 4, DailyRefresh = 5 };
BOOST_DESCRIBE_ENUM(BankGroup, DailyOffer, Chests, Coins, Emeralds, AdvertisingPack, DailyRefresh)

/// The section that sells the currency.
constexpr BankGroup BankGroupOf(Wallet::Currency currency) {
    return currency == Wallet::Currency::Hard ? BankGroup::Emeralds : BankGroup::Coins;
}

}  // namespace Configs::Bank
