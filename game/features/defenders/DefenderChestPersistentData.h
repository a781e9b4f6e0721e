#pragma once

#include "engine/values/DateTime.h"
#include "engine/values/OrderedMap.h"
#include "framework/persistence/PersistentDataProvider.h"

#include <boost/describe.hpp>

namespace Contexts::Kernel::Persistent {

/// All dates are in the game's time, UTC.
struct DefenderChestPersistentData : Orvex::PersistentData::IPersistentData {
    Engine::OrderedMap<int, bool> CollectedChests;  // the small chests, by index
    int CurrentCoins = 0;
    int CurrentKeys = 0;  // without those that the coins in the chest would give
    Engine::DateTime DurationRemainDate;
    Engine::DateTime CooldownDate;
    Engine::DateTime NextCoinIncomeDate;
    bool HasState = false;        // the first event has begun
    bool IsActive = false;        // an event is running
    bool IsHidden = false;        // nothing is left of the last event, and the next one hasn't begun
    int CurArena = 0;             // the player's arena when the event began
    float lastChestProgress = 0;  // as last shown by the form
    bool IsFirstShown = false;
};
BOOST_DESCRIBE_STRUCT(
    DefenderChestPersistentData, (),
    (CollectedChests, CurrentCoins, CurrentKeys, DurationRemainDate, CooldownDate, NextCoinIncomeDate, HasState,
     IsActive, IsHidden, CurArena, lastChestProgress, IsFirstShown))

/// Call `Save` after changing the data.
class DefenderChestPersistentDataProvider final
    : public Orvex::PersistentData::PersistentDataProvider<DefenderChestPersistentData> {};

}  // namespace Contexts::Kernel::Persistent
