#pragma once

#include "engine/values/OrderedMap.h"
#include "framework/persistence/PersistentDataProvider.h"
#include "game/meta/rewards/ChestContentConfig.h"

#include <string>

#include <boost/describe.hpp>

namespace Contexts::Kernel::Persistent {

/// Everything that is settled for one run of an offer.
struct LobbyOfferData {
    bool IsShown = false;
    std::string Group;
    Configs::Chests::ChestRewards Rewards;
    std::string RewardsGroup;  // the group for which the rewards were drawn
};
BOOST_DESCRIBE_STRUCT(LobbyOfferData, (), (IsShown, Group, Rewards, RewardsGroup))

struct LobbyOffersPersistentData : Orvex::PersistentData::IPersistentData {
    Engine::OrderedMap<std::string, LobbyOfferData> Offers;
};
BOOST_DESCRIBE_STRUCT(LobbyOffersPersistentData, (), (Offers))

class LobbyOffersPersistentDataProvider final
    : public Orvex::PersistentData::PersistentDataProvider<LobbyOffersPersistentData> {};

}  // namespace Contexts::Kernel::Persistent
