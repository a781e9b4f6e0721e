#pragma once

#include "engine/values/DateTime.h"

#include <string>

#include <boost/describe.hpp>

namespace Orvex::HorlanLoop::LiveOps {

/// Saved by number.
enum class LiveOpsState { NonExists = 0, Scheduled = 1, Started = 2, Completed = 3 };
BOOST_DESCRIBE_ENUM(LiveOpsState, NonExists, Scheduled, Started, Completed)

/// The time window of a live event. Both ends are in universal time.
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

// These carry the slot as it was before the change.
struct LiveOpsStartedEvent {
    std::string LiveOpsId;
    LiveOpsSlot Slot;
};
struct LiveOpsCompletedEvent {
    std::string LiveOpsId;
    LiveOpsSlot Slot;
};
/// Also when a window has gone by while the program was closed.
struct LiveOpsCancelledEvent {
    std::string LiveOpsId;
    LiveOpsSlot Slot;
};

struct LiveOpsRemovedEvent {
    std::string LiveOpsId;
};

}  // namespace Orvex::HorlanLoop::LiveOps
