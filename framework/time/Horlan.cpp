/*
 * Derives the game's time from the device's clock and the saved offset, and publishes a tick event
 * from the player loop. The offset is loaded and checked before the update step is registered, so
 * the ticks begin only after that. Setting a time means storing its distance from the device's
 * clock, so both time setters end in `SetTimeOffset`.
 */
#include "framework/time/Horlan.h"

#include "engine/frame/DeviceTime.h"
#include "engine/frame/Log.h"
#include "engine/frame/Time.h"
#include "framework/core/ApplicationLifecycle.h"
#include "framework/events/EventRouter.h"
#include "framework/persistence/PersistentDataManager.h"
#include "framework/time/HorlanEvents.h"

#include <cmath>

namespace Orvex::HorlanLoop {

using Engine::DateTime;
using Engine::TimeSpan;

Engine::Task<> Horlan::InitializeAsync() {
    return Initialize("Horlan", [this] { return LoadAsync(); });
}

Engine::Task<> Horlan::LoadAsync() {
    co_await PersistentData::LoadOrResetAsync(provider);
    DropInvalidOffset();
    Core::ApplicationLifecycle::AddChildSubSystem<HorlanUpdate, Engine::PlayerLoop::Update>([this] { Update(); });
}

/// Drops a saved offset that leads out of the calendar because the device's clock has been changed. Otherwise every
/// start would fail.
void Horlan::DropInvalidOffset() {
    try {
        const auto now = Engine::DeviceTime::UtcNow() + provider->TimeOffset();
        (void)(now + TimeSpan::FromDays(1)), (void)(now - TimeSpan::FromDays(1));  // must be valid in any time zone
    } catch (const std::exception&) {
        Engine::Log::Warning(
            "The clock begins without its saved offset, which leads out of the calendar: " +
            provider->TimeOffset().ToString());
        // Written straight to the record, so that no `TimeOffsetChangedEvent` is published while
        // the clock is still loading.
        provider->Data().TimeOffset = {};
        provider->Save();
    }
}

void Horlan::Update() {
    updateTime += Engine::Time::UnscaledDelta();
    if (updateTime <= 1) return;
    // Keeping the fraction stops the ticks from drifting: 1.25 leaves 0.25, and 3.5 after a long
    // frame gives one tick and leaves 0.5.
    updateTime -= std::floor(updateTime);  // missed ticks are dropped
    EventRouting::EventRouter::Singleton()->PublishNoThrow(TickEvent());
}

TimeSpan Horlan::TimeOffset() const {
    Core::ThrowAnExceptionIfNotInitialized(*this);
    return provider->TimeOffset();
}

void Horlan::SetTimeOffset(TimeSpan value) {
    // An unchanged offset is neither saved nor announced. Reading it also throws before anything
    // is written if the clock isn't initialised.
    if (value == TimeOffset()) return;
    (void)(Engine::DeviceTime::UtcNow() + value);  // throws before an impossible time is saved
    provider->SetTimeOffset(value);
}

DateTime Horlan::UtcNow() const { return Engine::DeviceTime::UtcNow() + TimeOffset(); }
// If the device says 12:00 and 15:00 is requested, the offset becomes three hours and the clock
// runs on from there.
void Horlan::SetUtcNow(DateTime value) { SetTimeOffset(value - Engine::DeviceTime::UtcNow()); }
DateTime Horlan::Now() const { return Engine::DeviceTime::Now() + TimeOffset(); }
void Horlan::SetNow(DateTime value) { SetTimeOffset(value - Engine::DeviceTime::Now()); }

}  // namespace Orvex::HorlanLoop
