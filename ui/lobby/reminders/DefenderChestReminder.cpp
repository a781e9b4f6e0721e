#include "ui/lobby/reminders/DefenderChestReminder.h"

#include "game/app/ControllersLocator.h"
#include "game/features/defenders/DefenderChestController.h"
#include "game/features/defenders/DefenderChestEvents.h"

namespace Configs {

void DefenderChestFullNotificationTrigger::ListenToMore() { ReplanOn<LobbyEvents::DefenderChestCoinsChangedEvent>(); }

std::vector<Engine::DateTime> DefenderChestFullNotificationTrigger::FindFireDates() const {
    using Contexts::Kernel::Controllers::DefenderChestController;
    const auto span = ::Controllers::Get<DefenderChestController>()->TryGetTimeSpanToOvercap();
    if (!span) return {};
    return {TimeAfter(*span)};
}

}  // namespace Configs
