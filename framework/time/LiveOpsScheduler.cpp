/*
 * Moves live events through their states by comparing the saved slots with the game's clock, once
 * at the end of initialisation and then from the player loop. Triggers and other callers create
 * slots through `Schedule`; the update starts, completes or cancels them and publishes an event,
 * to which triggers may respond with the next slot. For this reason, a change is saved before it
 * is published. The slots themselves are held by the provider.
 */
#include "framework/time/LiveOpsScheduler.h"

#include "engine/values/Format.h"
#include "framework/assets/DataLoader.h"
#include "framework/core/ApplicationLifecycle.h"
#include "framework/core/Trace.h"
#include "framework/events/EventRouter.h"
#include "framework/persistence/PersistentDataManager.h"
#include "framework/time/Horlan.h"

#include <algorithm>
#include <stdexcept>
#include <utility>
#include <vector>

namespace Orvex::HorlanLoop::LiveOps {
namespace {

namespace Trace = Core::Logging::Trace;

// Slots are kept in UTC, so they are compared with the clock's UTC time.
Engine::DateTime Now() { return Horlan::Singleton()->UtcNow(); }

/// Logs exceptions from listeners, so that they can't stop other live events or the program's start.
template <class Event>
void Publish(const Event& event) {
    EventRouting::EventRouter::Singleton()->PublishNoThrow(event);
}

void LogAction(std::string_view action, const std::string& id) {
    Trace::Debug<LiveOpsScheduler>(std::string(action) + " '" + id + "'");
}

}  // namespace

Engine::Task<> LiveOpsScheduler::InitializeAsync() {
    co_await Initialize("LiveOpsScheduler", [this] { return LoadAsync(); });
    // Triggers may only be set up now, since they call methods that throw before the
    // initialisation has completed.
    const auto& triggers = config->Triggers();
    for (std::size_t i = 0; i < triggers.size(); ++i) {
        if (triggers[i]) {
            triggers[i]->ActivateInternal();
        } else {
            Trace::Fatal<LiveOpsScheduler>(Engine::Format("Trigger is null. Index: {0}", i));
        }
    }
    // Handles slots that are already due at once, without waiting for the next frame.
    Update();
}

Engine::Task<> LiveOpsScheduler::LoadAsync() {
    config = co_await AssetManagement::DataLoader::Singleton()->LoadConfigAsync<LiveOpsConfig>("LiveOps");
    if (!config) throw std::runtime_error("\"LiveOpsConfig\" not exists.");
    co_await PersistentData::LoadOrResetAsync(provider);
    const auto horlan = Horlan::Singleton();
    // The update needs the clock, which throws until it is initialised, so the update step is
    // registered only after this wait.
    if (!horlan->IsInitialized()) {
        Trace::Debug<LiveOpsScheduler>("Wait Horlan initialization...");
        co_await Core::WaitInitializationAsync(horlan);
    }
    Core::ApplicationLifecycle::AddChildSubSystem<LiveOpsUpdate, Engine::PlayerLoop::Update>([this] { Update(); });
}

void LiveOpsScheduler::Update() {
    // Read once, so that all slots are judged by the same moment. A step back of up to a minute
    // doesn't set up the triggers again.
    const auto now = Now();
    // The clock was set back: scheduled and running slots would otherwise wait or last that much longer.
    if (std::exchange(lastUpdate, now) > now.AddMinutes(1)) SetupAllTriggers();
    // Collected first, since listeners may schedule and clear slots. Their changes are processed in the next frame.
    std::vector<std::pair<std::string, LiveOpsSlot>> due;
    for (const auto& [id, slot] : provider->GetSlots()) {
        // Both limits are inclusive: a slot from 10:00 to 12:00 is due to start at 10:00 and to
        // end at 12:00. Completed slots are not due again.
        const bool isDue = (slot.State == LiveOpsState::Scheduled && now >= slot.StartDateTime) ||
                           (slot.State == LiveOpsState::Started && now >= slot.EndDateTime);
        if (isDue) due.emplace_back(id, slot);
    }
    for (const auto& [id, slot] : due) {
        const auto* current = provider->TryGetSlot(id);
        if (!current || *current != slot) continue;  // a listener has changed it
        if (slot.State == LiveOpsState::Started) {
            SetStateAndPublish<LiveOpsCompletedEvent>(id, slot, LiveOpsState::Completed, "Completed");
        } else if (now >= slot.EndDateTime) {
            // The slot is still scheduled although its end has passed: for a window from 10:00 to
            // 12:00, a first update at 13:00 publishes the cancellation and no start. The state
            // becomes `Completed` as there is none for cancelled slots; only the event tells the
            // two apart.
            SetStateAndPublish<LiveOpsCancelledEvent>(id, slot, LiveOpsState::Completed, "Cancelled");
        } else {
            SetStateAndPublish<LiveOpsStartedEvent>(id, slot, LiveOpsState::Started, "Started");
        }
    }
}

// The state is set first, so that listeners find the new state and a slot they schedule in
// response isn't overwritten afterwards.
template <class Event>
void LiveOpsScheduler::SetStateAndPublish(
    const std::string& liveOpsId, const LiveOpsSlot& before, LiveOpsState state, std::string_view action) {
    provider->SetState(liveOpsId, state);
    LogAction(action, liveOpsId);
    Publish(Event{.LiveOpsId = liveOpsId, .Slot = before});
}

// Ends a slot before its time, whether it is scheduled or running. A missing or completed slot is
// left alone, so a second call publishes nothing.
template <class Event>
void LiveOpsScheduler::End(const std::string& liveOpsId, std::string_view action) {
    const auto* slot = TryGetSlot(liveOpsId);
    if (!slot || slot->State == LiveOpsState::Completed) return;
    // The copy is needed because `slot` points into the record. Otherwise the event would carry
    // the state that has just been set.
    SetStateAndPublish<Event>(liveOpsId, LiveOpsSlot(*slot), LiveOpsState::Completed, action);
}

bool LiveOpsScheduler::CanSchedule(Engine::DateTime start, Engine::DateTime end) const {
    Core::ThrowAnExceptionIfNotInitialized(*this);
    // The start may lie in the past: at 11:00, a window from 10:00 to 12:00 is accepted, and the
    // next update starts it. At 12:00 it is refused.
    return start < end && Now() < end;
}

bool LiveOpsScheduler::Schedule(const std::string& liveOpsId, Engine::DateTime start, Engine::DateTime end) {
    if (!CanSchedule(start, end)) return false;
    const auto slot = provider->Schedule(liveOpsId, start, end);
    Publish(LiveOpsScheduledEvent{.LiveOpsId = liveOpsId, .Slot = slot});
    Trace::Debug<LiveOpsScheduler>(
        Engine::Format("Scheduled '{0}' from '{1}' to '{2}'", liveOpsId, start.ToString(), end.ToString()));
    return true;
}

void LiveOpsScheduler::Cancel(const std::string& liveOpsId) { End<LiveOpsCancelledEvent>(liveOpsId, "Cancelled"); }
void LiveOpsScheduler::Complete(const std::string& liveOpsId) { End<LiveOpsCompletedEvent>(liveOpsId, "Completed"); }

void LiveOpsScheduler::Clear(const std::string& liveOpsId) {
    // Without a slot there is nothing to remove, and no event is published.
    if (!TryGetSlot(liveOpsId)) return;
    const auto id = liveOpsId;  // a copy: `liveOpsId` may refer to the key of the erased slot
    provider->Clear(id);
    LogAction("Cleared", id);
    Publish(LiveOpsRemovedEvent{.LiveOpsId = id});
}

void LiveOpsScheduler::ClearAll() {
    // The ids are collected first, because clearing erases entries from the map that is being
    // iterated and listeners may change it too.
    std::vector<std::string> ids;
    for (const auto& [id, slot] : GetSlots()) ids.push_back(id);
    for (const auto& id : ids) Clear(id);
}

// The pointer leads into the saved record, so don't keep it across calls that may change the
// slots.
const LiveOpsSlot* LiveOpsScheduler::TryGetSlot(std::string_view liveOpsId) const {
    Core::ThrowAnExceptionIfNotInitialized(*this);
    return provider->TryGetSlot(liveOpsId);
}

LiveOpsState LiveOpsScheduler::GetState(std::string_view liveOpsId) const {
    const auto* slot = TryGetSlot(liveOpsId);
    // A missing slot is reported as a state of its own, which spares callers the null check.
    return slot ? slot->State : LiveOpsState::NonExists;
}

const Engine::OrderedMap<std::string, LiveOpsSlot>& LiveOpsScheduler::GetSlots() const {
    Core::ThrowAnExceptionIfNotInitialized(*this);
    return provider->GetSlots();
}

const LiveOpsConfig::TriggerList& LiveOpsScheduler::GetTriggers() const {
    Core::ThrowAnExceptionIfNotInitialized(*this);
    return config->Triggers();
}

Engine::Ref<LiveOpsTrigger> LiveOpsScheduler::FindTrigger(std::string_view liveOpsId) const {
    const auto& triggers = GetTriggers();
    // Empty entries are skipped, and if several triggers share a name, the first one is returned.
    const auto found = std::ranges::find_if(
        triggers, [&](const auto& trigger) { return trigger && trigger->LiveOpsId() == liveOpsId; });
    if (found == triggers.end()) return {};
    return *found;
}

void LiveOpsScheduler::SetupAllTriggers() {
    for (const auto& trigger : GetTriggers()) {
        if (trigger) trigger->ActivateInternal();
    }
}

}  // namespace Orvex::HorlanLoop::LiveOps
