#include "ui/lobby/reminders/FeatureReminder.h"

#include "engine/frame/DeviceTime.h"
#include "engine/frame/Log.h"
#include "game/shared/CommonEvents.h"
#include "game/shared/LobbyRequests.h"
#include "game/shared/Times.h"
#include "services/notifications/NotificationService.h"

#include <algorithm>

namespace Configs {

void FeatureReminder::Setup() {
    disposables.Dispose();
    RescheduleOn<LobbyEvents::LobbyInstalledEvent>();
    const auto onFeatureChanged = [this](const CommonEvents::FeatureStatusChangedEvent& event) {
        if (event.Id == feature) ScheduleOrClear();
    };
    Orvex::EventRouting::EventRouter::Singleton()->Subscribe<CommonEvents::FeatureStatusChangedEvent>(
        this, onFeatureChanged, disposables);
    SubscribeToMoreEvents();
}

Engine::DateTime FeatureReminder::LocalTimeAfter(Engine::TimeSpan span) {
    return Engine::DeviceTime::ToLocal(Engine::DeviceTime::UtcNow() + span);
}

void FeatureReminder::ScheduleOrClear() const {
    std::vector<Engine::DateTime> dates;
    Engine::Log::Guard([&] { dates = FindFireDates(); });  // an error must not keep the lobby from opening
    std::ranges::transform(dates, dates.begin(), TimeUtils::FixSilentTimeOfDay);
    std::erase_if(dates, [now = Engine::DeviceTime::Now()](const auto& date) { return date <= now; });
    const auto service = Orvex::Notifications::NotificationService::Singleton();
    if (dates.empty()) {
        service->ClearNotifications(NotificationId());
    } else {
        service->ScheduleNotification(NotificationId(), dates);
    }
}

}  // namespace Configs
