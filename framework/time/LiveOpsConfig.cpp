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
    disposables.Dispose();
    const auto isMine = [this](const auto& event) {
        if (event.LiveOpsId == LiveOpsId()) ScheduleNext();
    };
    auto& router = *EventRouting::EventRouter::Singleton();
    router.Subscribe<LiveOpsCompletedEvent>(this, isMine, disposables);
    router.Subscribe<LiveOpsCancelledEvent>(this, isMine, disposables);
}

}  // namespace Orvex::HorlanLoop::LiveOps
