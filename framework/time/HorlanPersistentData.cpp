/*
 * Replaces the offset in the record and saves it before publishing the event, so that listeners
 * who read the clock already get the new time.
 */
#include "framework/time/HorlanPersistentData.h"

#include "framework/events/EventRouter.h"
#include "framework/time/HorlanEvents.h"

#include <utility>

namespace Orvex::HorlanLoop {

void HorlanPersistentDataProvider::SetTimeOffset(Engine::TimeSpan value) {
    const auto old = std::exchange(Data().TimeOffset, value);
    Save();
    EventRouting::EventRouter::Singleton()->Publish(TimeOffsetChangedEvent{.Value = value, .OldValue = old});
}

}  // namespace Orvex::HorlanLoop
