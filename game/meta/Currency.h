#pragma once

#include <boost/describe.hpp>

namespace Configs::Wallet {

// The wallet counts these by type and name, such as "Currency/Soft".

enum class Currency { Invalid = -1, Soft = 0, Hard = 1, Portals_Entry_Token = 3 };
BOOST_DESCRIBE_ENUM(Currency, Invalid, Soft, Hard, Portals_Entry_Token)

enum class Score { Invalid = 0, ArenaCups = 1, HeroExp = 3, AdsBagWatch = 4, AdsRefresh = 5 };
BOOST_DESCRIBE_ENUM(Score, Invalid, ArenaCups, HeroExp, AdsBagWatch, AdsRefresh)

}  // namespace Configs::Wallet
