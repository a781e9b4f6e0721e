#pragma once

#include "engine/values/DateTime.h"
#include "engine/values/Guid.h"
#include "framework/persistence/PersistentDataProvider.h"
#include "game/features/race/TreasureRaceEvents.h"

#include <string>
#include <vector>

#include <boost/describe.hpp>

namespace Tessaril::Modules::TreasureRace {

/// What the lobby's button has to say; saved by number. Its words are "TreasureRace/Tooltip/..." with its name.
enum class TreasureRaceTooltip { None = 0, AlmostFinished = 1, AlmostOvertaken = 2, Overtaken = 3, RewardIsMissed = 4 };
BOOST_DESCRIBE_ENUM(TreasureRaceTooltip, None, AlmostFinished, AlmostOvertaken, Overtaken, RewardIsMissed)

/// One who sails, the player or a rival.
struct PlayerData {
    int Score = 0;
    int Place = 0;  // from 1
    // As the player has last seen them, on the map and on the lobby's button.
    int LastShowedScore = 0;
    int LastShowedPlace = 0;
    bool IsFinished = false;
    std::string AvatarId;    // of rivals only
    std::string PlayerName;  // likewise: whoever has none is the player
};
BOOST_DESCRIBE_STRUCT(
    PlayerData, (), (Score, Place, LastShowedScore, LastShowedPlace, IsFinished, AvatarId, PlayerName))

struct BotData {
    PlayerData Player;
    std::string BotId;
    // What has already brought it steps.
    int ConsumedWins = 0;
    Engine::TimeSpan ConsumedOffline;
};
BOOST_DESCRIBE_STRUCT(BotData, (), (Player, BotId, ConsumedWins, ConsumedOffline))

/// How things stood when the player last heard of them.
struct TooltipData {
    int PrevPlayerPlace = 0;
    int PrevPursuerDistance = 0;
    int PrevPlaceBotFinished = 0;
    TreasureRaceTooltip LastShowedTooltip = TreasureRaceTooltip::None;
};
BOOST_DESCRIBE_STRUCT(TooltipData, (), (PrevPlayerPlace, PrevPursuerDistance, PrevPlaceBotFinished, LastShowedTooltip))

struct TreasureRacePersistentData : Orvex::PersistentData::IPersistentData {
    TreasureRaceStatus Status = TreasureRaceStatus::None;
    std::string MapId;
    Engine::Guid Guid;
    Engine::DateTime LastOnlineDateTime;  // up to which time has moved the rivals
    PlayerData Player;
    std::vector<BotData> Bots;      // the first ahead
    int LoseCount = 0;              // lasts from race to race
    int TotalWins = 0;              // those that count for the rivals
    Engine::TimeSpan TotalOffline;  // all of the race's time so far, whether somebody played or not
    TooltipData Tooltip;
    // The race's own: by now its live event may be next week's.
    Engine::DateTime StartDateTime;
    Engine::DateTime EndDateTime;
    bool IsPaid = false;
};
BOOST_DESCRIBE_STRUCT(
    TreasureRacePersistentData, (),
    (Status, MapId, Guid, LastOnlineDateTime, Player, Bots, LoseCount, TotalWins, TotalOffline, Tooltip, StartDateTime,
     EndDateTime, IsPaid))

/// Only `TreasureRaceController` changes the data.
class TreasureRacePersistentDataProvider final
    : public Orvex::PersistentData::PersistentDataProvider<TreasureRacePersistentData> {};

}  // namespace Tessaril::Modules::TreasureRace
