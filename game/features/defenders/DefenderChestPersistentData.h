#pragma once

#include "engine/values/DateTime.h"
#include "engine/values/OrderedMap.h"
#include "framework/persistence/PersistentDataProvider.h"

#include <boost/describe.hpp>

namespace Contexts::Kernel::Persistent {

/// Dates are the game's, in universal time.
struct DefenderChestPersistentData : Orvex::PersistentData::IPersistentData {
    Engine::OrderedMap<int, bool> CollectedChests;  // the small ones, by their places
    int CurrentCoins = 0;
    int CurrentKeys = 0;  // of earlier collections; those that the coins would give come on top
    Engine::DateTime DurationRemainDate;
    Engine::DateTime CooldownDate;
    Engine::DateTime NextCoinIncomeDate;
    bool HasState = false;        // the first event has begun
    bool IsActive = false;        // the event runs
    bool IsHidden = false;        // what was left has been handed over
    int CurArena = 0;             // the player's when the event began
    float lastChestProgress = 0;  // as the screen showed it last
    bool IsFirstShown = false;
};
BOOST_DESCRIBE_STRUCT(
    DefenderChestPersistentData, (),
    (CollectedChests, CurrentCoins, CurrentKeys, DurationRemainDate, CooldownDate, NextCoinIncomeDate, HasState,
     IsActive, IsHidden, CurArena, lastChestProgress, IsFirstShown))

/// Whoever changes the data calls `Save`.
class DefenderChestPersistentDataProvider final
    : public Orvex::PersistentData::PersistentDataProvider<DefenderChestPersistentData> {};

}  // namespace Contexts::Kernel::Persistent
