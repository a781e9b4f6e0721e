#pragma once

#include "engine/values/DateTime.h"
#include "engine/values/OrderedMap.h"
#include "framework/persistence/PersistentDataProvider.h"

#include <string>

#include <boost/describe.hpp>

namespace Contexts::Kernel::Persistent {

struct BankPersistentData : Orvex::PersistentData::IPersistentData {
    /// The time of each video's last use, by placement. In the game's time.
    Engine::OrderedMap<std::string, Engine::DateTime> AdsUsage;
};
BOOST_DESCRIBE_STRUCT(BankPersistentData, (), (AdsUsage))

class BankPersistentDataProvider final : public Orvex::PersistentData::PersistentDataProvider<BankPersistentData> {};

}  // namespace Contexts::Kernel::Persistent
