#include "game/features/offers/LobbyOffersTriggers.h"

#include "engine/frame/DeviceTime.h"
#include "framework/core/Trace.h"
#include "framework/events/EventRouter.h"
#include "framework/time/Horlan.h"
#include "framework/time/LiveOpsScheduler.h"
#include "game/app/ControllersLocator.h"
#include "game/meta/ArenaEvents.h"
#include "game/meta/ArenasController.h"
#include "game/shared/LobbyRequests.h"

namespace Configs::Offers {

using namespace Orvex::HorlanLoop::LiveOps;
using Orvex::EventRouting::EventRouter;
using Orvex::HorlanLoop::Horlan;

namespace {

void Fail(const std::string& message) { Orvex::Core::Logging::Trace::Fatal("[LobbyOffers]", message); }

/// Returns the trigger's slot if it ends after `latestEnd`, because the clock was set back meanwhile. Null otherwise.
const LiveOpsSlot* FindSlotEndingAfter(const LiveOpsTrigger& trigger, Engine::DateTime latestEnd) {
    const auto* slot = LiveOpsScheduler::Singleton()->TryGetSlot(trigger.LiveOpsId());
    return slot && slot->State != LiveOpsState::Completed && slot->EndDateTime > latestEnd ? slot : nullptr;
}

}  // namespace

void LiveOpsRatingOfferTrigger::Setup() {
    disposables.Dispose();
    const auto now = Engine::DeviceTime::UtcNow();
    const auto latestEnd = now.AddMinutes(duration);
    if (FindSlotEndingAfter(*this, latestEnd)) LiveOpsScheduler::Singleton()->Schedule(LiveOpsId(), now, latestEnd);
    auto& router = *EventRouter::Singleton();
    router.Subscribe<LobbyEvents::LobbyInstalledEvent>(
        this,
        [this] { TrySchedule(::Controllers::Get<Contexts::Kernel::Controllers::ArenasController>()->GetCupsCount()); },
        disposables);
    router.Subscribe<LobbyEvents::ArenaCupsChanged>(
        this, [this](const LobbyEvents::ArenaCupsChanged& event) { TrySchedule(event.Cups); }, disposables);
}

void LiveOpsRatingOfferTrigger::TrySchedule(int cups) const {
    const auto scheduler = LiveOpsScheduler::Singleton();
    if (cups < requiredCups || scheduler->GetState(LiveOpsId()) != LiveOpsState::NonExists) return;
    const auto start = Engine::DeviceTime::UtcNow();
    scheduler->Schedule(LiveOpsId(), start, start.AddMinutes(duration));
}

void LiveOpsCycleOfferTrigger::Setup() {
    disposables.Dispose();
    const auto onEnd = [this](const auto& event) {
        if (event.LiveOpsId == LiveOpsId()) ScheduleNext();
    };
    EventRouter::Singleton()->Subscribe<LiveOpsCompletedEvent>(this, onEnd, disposables);
    EventRouter::Singleton()->Subscribe<LiveOpsCancelledEvent>(this, onEnd, disposables);
    const auto now = Horlan::Singleton()->UtcNow();
    if (const auto* slot = FindSlotEndingAfter(*this, now.AddMinutes(delay + duration))) {
        ScheduleAt(slot->State == LiveOpsState::Started ? now : now.AddMinutes(delay));
    }
}

void LiveOpsCycleOfferTrigger::Schedule() const {
    const auto state = LiveOpsScheduler::Singleton()->GetState(LiveOpsId());
    if (state == LiveOpsState::Scheduled || state == LiveOpsState::Started) return;
    ScheduleAt(Horlan::Singleton()->UtcNow().AddMinutes(delay));
}

void LiveOpsCycleOfferTrigger::ScheduleAt(Engine::DateTime start) const {
    if (LiveOpsScheduler::Singleton()->Schedule(LiveOpsId(), start, start.AddMinutes(duration))) return;
    Fail("Can't schedule LiveOpsCycleOfferTrigger with id = `" + LiveOpsId() + "`");
}

void LiveOpsCycleOfferTrigger::ScheduleNext() const {
    const auto next = LiveOpsScheduler::Singleton()->GetTrigger<LiveOpsCycleOfferTrigger>(nextTriggerId);
    if (next) return next->Schedule();
    Fail("LiveOpsCycleOfferTrigger with id = `" + nextTriggerId + "` not found");
}

void LiveOpsEntryCycleOfferTrigger::Setup() {
    disposables.Dispose();
    EventRouter::Singleton()->Subscribe<LiveOpsCompletedEvent>(this, [this] { TryOpenChain(); }, disposables);
    EventRouter::Singleton()->Subscribe<LiveOpsCancelledEvent>(this, [this] { TryOpenChain(); }, disposables);
    TryOpenChain();
}

/// Completes a slot of its own to remember that the chain has been opened.
void LiveOpsEntryCycleOfferTrigger::TryOpenChain() const {
    const auto scheduler = LiveOpsScheduler::Singleton();
    if (scheduler->GetState(LiveOpsId()) != LiveOpsState::NonExists) return;
    if (scheduler->GetState(waitTrigger->LiveOpsId()) != LiveOpsState::Completed) return;
    const auto now = Horlan::Singleton()->UtcNow();
    scheduler->Schedule(LiveOpsId(), now, now.AddMinutes(1));
    scheduler->Complete(LiveOpsId());
    nextTrigger->Schedule();
}

}  // namespace Configs::Offers
