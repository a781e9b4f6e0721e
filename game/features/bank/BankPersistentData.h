#pragma once

#include "engine/values/DateTime.h"
#include "engine/values/OrderedMap.h"
#include "framework/persistence/PersistentDataProvider.h"

#include <string>

#include <boost/describe.hpp>

namespace Contexts::Kernel::Persistent {

struct BankPersistentData : Orvex::PersistentData::IPersistentData {
    /// When each video was last used, by the game's clock.
    Engine::OrderedMap<std::string, Engine::DateTime> AdsUsage;
};
BOOST_DESCRIBE_STRUCT(BankPersistentData, (), (AdsUsage))

class BankPersistentDataProvider final : public Orvex::PersistentData::PersistentDataProvider<BankPersistentData> {};

}  // namespace Contexts::Kernel::Persistent
