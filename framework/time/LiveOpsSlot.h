#pragma once

#include "engine/values/DateTime.h"

#include <string>

#include <boost/describe.hpp>

namespace Orvex::HorlanLoop::LiveOps {

/// Saved as numbers, so the values must not change.
enum class LiveOpsState { NonExists = 0, Scheduled = 1, Started = 2, Completed = 3 };
BOOST_DESCRIBE_ENUM(LiveOpsState, NonExists, Scheduled, Started, Completed)

/// The time window of a live event, in UTC.
struct LiveOpsSlot {
    Engine::DateTime StartDateTime;
    Engine::DateTime EndDateTime;
    LiveOpsState State = LiveOpsState::NonExists;

    bool operator==(const LiveOpsSlot&) const = default;
};
BOOST_DESCRIBE_STRUCT(LiveOpsSlot, (), (StartDateTime, EndDateTime, State))

struct LiveOpsScheduledEvent {
    std::string LiveOpsId;
    LiveOpsSlot Slot;
};

// These contain the slot as it was before the change.
struct LiveOpsStartedEvent {
    std::string LiveOpsId;
    LiveOpsSlot Slot;
};
struct LiveOpsCompletedEvent {
    std::string LiveOpsId;
    LiveOpsSlot Slot;
};
/// Also published if the whole window passed while the program was closed.
struct LiveOpsCancelledEvent {
    std::string LiveOpsId;
    LiveOpsSlot Slot;
};

struct LiveOpsRemovedEvent {
    std::string LiveOpsId;
};

}  // namespace Orvex::HorlanLoop::LiveOps
