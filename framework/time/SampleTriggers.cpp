/*
 * Holds sample triggers that schedule slots on fixed dates, on weekdays, after another event, from
 * a certain user level or repeatedly. `Setup` can run more than once, so triggers that subscribe
 * directly release their earlier subscriptions first. Several also look at the slot's state,
 * because `Schedule` would replace even a running slot. Those with a `ScheduleNext` only choose
 * the next window and leave the subscriptions to their base class.
 */
#include "framework/time/SampleTriggers.h"

#include "engine/frame/DeviceTime.h"
#include "engine/frame/Log.h"
#include "engine/tasks/Waits.h"
#include "framework/events/EventRouter.h"
#include "framework/time/Horlan.h"
#include "framework/time/HorlanExtensions.h"
#include "framework/time/LiveOpsScheduler.h"

#include <algorithm>
#include <stdexcept>

namespace Samples::LiveOps::Triggers {

using namespace Orvex::HorlanLoop::LiveOps;
using Engine::DateTime;
using Orvex::EventRouting::EventRouter;

namespace {

DateTime Now() { return Orvex::HorlanLoop::Horlan::Singleton()->UtcNow(); }

// Converts to UTC, as slots require. A text that can't be parsed throws, so no slot is scheduled
// from it.
DateTime ParseDate(const std::string& text) {
    if (const auto date = DateTime::Parse(text)) return Engine::DeviceTime::ToUtc(date->value);
    throw std::invalid_argument("\"" + text + "\" is no date");
}

// True if nothing is scheduled or running under this id, so that a new slot wouldn't replace an
// active one.
bool IsOver(const std::string& liveOpsId) {
    const auto state = LiveOpsScheduler::Singleton()->GetState(liveOpsId);
    return state == LiveOpsState::NonExists || state == LiveOpsState::Completed;
}

// These events are published for all live events, so the callback is run only for the given id.
// The subscription belongs to `disposables` and ends when that is disposed.
template <class Event>
void SubscribeToLiveOps(
    Engine::Object& listener, std::string liveOpsId, std::function<void()> callback,
    Orvex::Core::CompositeDisposable& disposables) {
    const auto onEvent = [liveOpsId = std::move(liveOpsId), callback = std::move(callback)](const Event& event) {
        if (event.LiveOpsId == liveOpsId) callback();
    };
    EventRouter::Singleton()->Subscribe<Event>(&listener, onEvent, disposables);
}

// The id is taken by value because the coroutine goes on after its caller has returned.
Engine::Task<> CompleteSoonAsync(std::string liveOpsId) {
    Engine::Log::Message("WAIT 3 SECONDS.");
    co_await Engine::Delay(3000);
    Engine::Log::Message("COMPLETE TASK.");
    LiveOpsScheduler::Singleton()->Complete(liveOpsId);
}

}  // namespace

void BattlePassTrigger::ScheduleNext() const {
    if (!IsOver(LiveOpsId())) return;
    // Stops at the first date that `Schedule` accepts, so the order of the list counts. With 30
    // days and the dates 1 January and 1 March, a launch on 10 February skips the first, whose
    // window is over, and schedules the second.
    std::ranges::any_of(startDates, [this](const std::string& text) {
        const auto start = ParseDate(text);
        return LiveOpsScheduler::Singleton()->Schedule(LiveOpsId(), start, start.AddDays(duration));
    });
}

void CompleteTrigger::Setup() {
    LiveOpsScheduler::Singleton()->Schedule(LiveOpsId(), Now(), Now().AddSeconds(10));
    // The setup doesn't wait for this; the slot is completed after three seconds, ahead of its end
    // after ten.
    CompleteSoonAsync(LiveOpsId()).Forget();
}

void FamiliarsTrigger::Setup() {
    disposables.Dispose();
    if (!dependence) return Schedule();
    // Only the completion of the other event counts; its cancellation schedules nothing.
    SubscribeToLiveOps<LiveOpsCompletedEvent>(*this, dependence->LiveOpsId(), [this] { Schedule(); }, disposables);
}
void FamiliarsTrigger::Schedule() const {
    if (IsOver(LiveOpsId())) LiveOpsScheduler::Singleton()->Schedule(LiveOpsId(), Now(), Now().AddDays(duration));
}

void FiltersTrigger::Setup() {
    disposables.Dispose();
    if (UserController::Level >= requiredLevel) {
        LiveOpsScheduler::Singleton()->Schedule(LiveOpsId(), Now().AddHours(1), Now().AddHours(2));
    } else {
        // Each level-up repeats the check, until the level is reached and no new subscription is
        // made.
        EventRouter::Singleton()->Subscribe<UserLevelUpEvent>(this, [this] { Setup(); }, disposables);
    }
}

void HalloweenTrigger::Setup() {
    disposables.Dispose();
    const auto scheduler = LiveOpsScheduler::Singleton();
    const auto state = scheduler->GetState(LiveOpsId());
    if (state != LiveOpsState::NonExists && state != LiveOpsState::Scheduled) return;
    SubscribeToLiveOps<LiveOpsStartedEvent>(*this, LiveOpsId(), [this] { LiveOpsStarted(); }, disposables);
    SubscribeToLiveOps<LiveOpsCompletedEvent>(*this, LiveOpsId(), [this] { LiveOpsCompleted(); }, disposables);
    // The slot was saved by an earlier setup and is kept; only the subscriptions had to be made
    // again.
    if (state == LiveOpsState::Scheduled) return;
    const auto start = ParseDate(startDate);
    // If the window is refused, no slot can start, so the subscriptions aren't needed.
    if (!scheduler->Schedule(LiveOpsId(), start, start.AddDays(duration))) disposables.Dispose();
}

void NewYearController::StartController(const std::string& liveOpsId) {
    // The start event of a running slot has already been published, so waiting for it would show
    // nothing.
    if (LiveOpsScheduler::Singleton()->GetState(liveOpsId) == LiveOpsState::Started) return ShowNewYearWindow();
    SubscribeToLiveOps<LiveOpsStartedEvent>(*this, liveOpsId, &ShowNewYearWindow, disposables);
}
void NewYearController::ShowNewYearWindow() { Engine::Log::Message("Show New Year Window"); }

void NewYearTrigger::Setup() {
    // Created before the state is checked, since a slot from an earlier launch needs the
    // controller too.
    controller = Engine::Make<NewYearController>();
    controller->StartController(LiveOpsId());
    const auto scheduler = LiveOpsScheduler::Singleton();
    // Even a completed slot prevents scheduling, so the event isn't repeated unless its slot is
    // cleared.
    if (scheduler->GetState(LiveOpsId()) != LiveOpsState::NonExists) return;
    const auto start = ParseDate(startDate);
    scheduler->Schedule(LiveOpsId(), start, start.AddDays(duration));
}

void RedPortalTrigger::ScheduleNext() const {
    if (!IsOver(LiveOpsId())) return;
    // If today is the chosen weekday, this is the midnight that has just passed. The slot then
    // starts with the next update, provided that its window isn't over.
    const auto start = Orvex::HorlanLoop::GetNextWeekday(Now(), dayOfWeek).WithKind(Engine::DateTimeKind::Utc);
    LiveOpsScheduler::Singleton()->Schedule(LiveOpsId(), start, start.AddDays(duration));
}

void RepeatNextDayTrigger::ScheduleNext() const {
    if (!IsOver(LiveOpsId())) return;
    const auto midnight = Now().Date().AddDays(1).WithKind(Engine::DateTimeKind::Local);
    // Slots are kept in UTC, hence the conversion. Here `duration` counts hours.
    const auto start = Engine::DeviceTime::ToUtc(midnight);
    LiveOpsScheduler::Singleton()->Schedule(LiveOpsId(), start, start.AddHours(duration));
}

void RepeatTrigger::Setup() {
    disposables.Dispose();
    // Has no effect while a slot is scheduled or running, so a relaunch doesn't restart it.
    Schedule(0);
    // The pause counts from the completion: with a delay of 10 and a duration of 5 minutes, a slot
    // completed at 12:00 is followed by one from 12:10 to 12:15. A cancelled slot has no successor
    // until the next setup.
    SubscribeToLiveOps<LiveOpsCompletedEvent>(*this, LiveOpsId(), [this] { Schedule(delay); }, disposables);
}
void RepeatTrigger::Schedule(int minutesFromNow) const {
    if (!IsOver(LiveOpsId())) return;
    const auto start = Now().AddMinutes(minutesFromNow);
    LiveOpsScheduler::Singleton()->Schedule(LiveOpsId(), start, start.AddMinutes(duration));
}

}  // namespace Samples::LiveOps::Triggers
