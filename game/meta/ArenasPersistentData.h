#pragma once

#include "engine/values/OrderedMap.h"
#include "framework/persistence/PersistentDataProvider.h"
#include "game/combat/configs/CharacterVariant.h"

#include <boost/describe.hpp>

namespace Contexts::Kernel::Persistent {

struct ArenasPersistentData : Orvex::PersistentData::IPersistentData {
    int CurArena = 0;
    int CurArenaAttempts = 0;     // battles begun in this arena
    int CurArenaWinAttempts = 0;  // battles of this arena that were rewarded
    int BestCups = 0;
    int BestArena = 0;
};
BOOST_DESCRIBE_STRUCT(ArenasPersistentData, (), (CurArena, CurArenaAttempts, CurArenaWinAttempts, BestCups, BestArena))

/// Every setter saves the record.
class ArenasPersistentDataProvider final : public Orvex::PersistentData::PersistentDataProvider<ArenasPersistentData> {
public:
    int CurArena() { return Data().CurArena; }
    int CurArenaAttempts() { return Data().CurArenaAttempts; }
    int CurArenaWinAttempts() { return Data().CurArenaWinAttempts; }
    int BestCups() { return Data().BestCups; }
    int BestArena() { return Data().BestArena; }

    void CheckBestCups(int value);
    /// Also raises the best arena if this one is higher.
    void SetCurArena(int value);
    void SetCurArenaAttempts(int value);
    void SetCurArenaWinAttempts(int value);
};

struct BossArenasPersistentData : Orvex::PersistentData::IPersistentData {
    int CurPvEArena = 0;
    Engine::OrderedMap<Configs::CharacterVariant, int> CharacterGrades;  // how often each boss was beaten
    Engine::OrderedMap<Configs::CharacterVariant, int> ReceivedPhases;   // completed in the last fight; 0 after a win
};
BOOST_DESCRIBE_STRUCT(BossArenasPersistentData, (), (CurPvEArena, CharacterGrades, ReceivedPhases))

class BossArenasPersistentDataProvider final
    : public Orvex::PersistentData::PersistentDataProvider<BossArenasPersistentData> {
public:
    int CurPvEArena() { return Data().CurPvEArena; }
    void SetCurArena(int value);
};

}  // namespace Contexts::Kernel::Persistent
