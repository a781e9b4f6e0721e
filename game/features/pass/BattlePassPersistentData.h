#pragma once

#include "engine/values/OrderedMap.h"
#include "framework/persistence/PersistentDataProvider.h"

#include <vector>

#include <boost/describe/class.hpp>

namespace Contexts::Kernel::Persistent {

struct BattlePassPersistentData : Orvex::PersistentData::IPersistentData {
    struct BattlePassData {
        bool OfferIsBought = false;
        // By the mark's index.
        Engine::OrderedMap<int, bool> PaidRewardsIsCollected;
        Engine::OrderedMap<int, bool> FreeRewardsIsCollected;
    };

    int CurrentBattlePassIndex = 0;
    int LastMightCount = 0;  // the might that the progress bar last showed
    bool HasState = false;   // the record has been filled in
    std::vector<BattlePassData> BattlePassesData;
    bool AlreadyShowOfferWindow = false;
};
BOOST_DESCRIBE_STRUCT(
    BattlePassPersistentData::BattlePassData, (), (OfferIsBought, PaidRewardsIsCollected, FreeRewardsIsCollected))
BOOST_DESCRIBE_STRUCT(
    BattlePassPersistentData, (),
    (CurrentBattlePassIndex, LastMightCount, HasState, BattlePassesData, AlreadyShowOfferWindow))

class BattlePassPersistentDataProvider final
    : public Orvex::PersistentData::PersistentDataProvider<BattlePassPersistentData> {};

}  // namespace Contexts::Kernel::Persistent
