#pragma once

#include <boost/describe/enum.hpp>

namespace Tessaril::Modules::TreasureRace {

/// Saved by number.
enum class TreasureRaceStatus {
    None = 0,      ///< no race, or the feature is shut
    Starting = 1,  ///< begun, but the player has not heard of it
    Progress = 2,
    Ended = 3,  ///< over; the player has still to see the end and get the prize
};
BOOST_DESCRIBE_ENUM(TreasureRaceStatus, None, Starting, Progress, Ended)

namespace TreasureRaceEvents {

struct TreasureRaceStatusChangedEvent {
    TreasureRaceStatus Status = TreasureRaceStatus::None;
};
struct TreasureRacePlaceChangedEvent {
    int Place = 0;
    int Diff = 0;  ///< positive when the player fell back
};
/// The rivals may have moved.
struct TreasureRaceProgressChangedEvent {};

}  // namespace TreasureRaceEvents

}  // namespace Tessaril::Modules::TreasureRace
