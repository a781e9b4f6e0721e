/*
 * Runs the setup of triggers and keeps recurring ones going by scheduling the next slot when
 * theirs ends.
 */
#include "framework/time/LiveOpsConfig.h"

#include "engine/frame/Log.h"
#include "framework/events/EventRouter.h"
#include "framework/time/LiveOpsSlot.h"

namespace Orvex::HorlanLoop::LiveOps {

void LiveOpsTrigger::ActivateInternal() {
    Engine::Log::Guard([this] { Setup(); });
}

void RecurringLiveOpsTrigger::Setup() {
    ScheduleNext();
    // The setup can run repeatedly. Without this, each further run would add another pair of
    // subscriptions.
    disposables.Dispose();
    const auto onSlotEnded = [this](const auto& event) {
        if (event.LiveOpsId == LiveOpsId()) ScheduleNext();
    };
    auto& router = *EventRouting::EventRouter::Singleton();
    router.Subscribe<LiveOpsCompletedEvent>(this, onSlotEnded, disposables);
    router.Subscribe<LiveOpsCancelledEvent>(this, onSlotEnded, disposables);
}

}  // namespace Orvex::HorlanLoop::LiveOps
