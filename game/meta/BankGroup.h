#pragma once

#include <boost/describe/enum.hpp>

namespace Configs::Bank {

/// The shelves of the bank.
enum class BankGroup { DailyOffer = 0, Chests = 1, Coins = 2, Emeralds = 3, AdvertisingPack = 4, DailyRefresh = 5 };
BOOST_DESCRIBE_ENUM(BankGroup, DailyOffer, Chests, Coins, Emeralds, AdvertisingPack, DailyRefresh)

}  // namespace Configs::Bank
