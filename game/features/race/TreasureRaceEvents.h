#pragma once

#include <boost/describe/enum.hpp>

namespace Tessaril::Modules::TreasureRace {

/// Saved by number, so values must not change.
enum class TreasureRaceStatus {
    None = 0,      ///< no race, or the feature is disabled
    Starting = 1,  ///< the race has begun, but the player hasn't been told
    Progress = 2,
    Ended = 3,  ///< over, but the player hasn't seen the result and got the prize yet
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
