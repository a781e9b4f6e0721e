#include "ui/lobby/reminders/DefenderChestReminder.h"

#include "game/app/ControllersLocator.h"
#include "game/features/defenders/DefenderChestController.h"
#include "game/features/defenders/DefenderChestEvents.h"

namespace Configs {

void DefenderChestFullNotificationTrigger::SubscribeToMoreEvents() {
    RescheduleOn<LobbyEvents::DefenderChestCoinsChangedEvent>();
}

std::vector<Engine::DateTime> DefenderChestFullNotificationTrigger::FindFireDates() const {
    using Contexts::Kernel::Controllers::DefenderChestController;
    const auto chest = ::Controllers::Get<DefenderChestController>();
    const auto span = chest->TryGetTimeSpanToOvercap();
    if (!span || *span > chest->GetResetTimer()) return {};  // it won't be full before the event ends
    return {LocalTimeAfter(*span)};
}

}  // namespace Configs
