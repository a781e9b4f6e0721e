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
    int LastMightCount = 0;  // up to which the player has seen the bar climb
    bool HasState = false;   // the rest has been filled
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
