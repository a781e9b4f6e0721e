#pragma once

#include "engine/values/DateTime.h"
#include "engine/values/Guid.h"
#include "framework/persistence/PersistentDataProvider.h"
#include "game/features/race/TreasureRaceEvents.h"

#include <string>
#include <vector>

#include <boost/describe.hpp>

namespace Tessaril::Modules::TreasureRace {

/// The tooltips of the lobby's race button; saved by number. Texts are localised as "TreasureRace/Tooltip/<name>".
enum class TreasureRaceTooltip { None = 0, AlmostFinished = 1, AlmostOvertaken = 2, Overtaken = 3, RewardIsMissed = 4 };
BOOST_DESCRIBE_ENUM(TreasureRaceTooltip, None, AlmostFinished, AlmostOvertaken, Overtaken, RewardIsMissed)

/// A participant of the race: the player or a rival.
struct PlayerData {
    int Score = 0;
    int Place = 0;  // from 1
    // The values last shown to the player, on the map and on the lobby's button.
    int LastShowedScore = 0;
    int LastShowedPlace = 0;
    bool IsFinished = false;
    std::string AvatarId;    // rivals only
    std::string PlayerName;  // rivals only: the player has none
};
BOOST_DESCRIBE_STRUCT(
    PlayerData, (), (Score, Place, LastShowedScore, LastShowedPlace, IsFinished, AvatarId, PlayerName))

struct BotData {
    PlayerData Player;
    std::string BotId;
    // Wins and time for which the rival has already moved.
    int ConsumedWins = 0;
    Engine::TimeSpan ConsumedOffline;
};
BOOST_DESCRIBE_STRUCT(BotData, (), (Player, BotId, ConsumedWins, ConsumedOffline))

/// The state of the race when its news was last checked.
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
    Engine::DateTime LastOnlineDateTime;  // up to which elapsed time has been added
    PlayerData Player;
    std::vector<BotData> Bots;      // in order of place
    int LoseCount = 0;              // kept from race to race
    int TotalWins = 0;              // only those that move the rivals
    Engine::TimeSpan TotalOffline;  // all time since the race began, online or not
    TooltipData Tooltip;
    // Copied from the live event, which may already be next week's.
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
