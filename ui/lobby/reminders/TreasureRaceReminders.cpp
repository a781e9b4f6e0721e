#include "ui/lobby/reminders/TreasureRaceReminders.h"

#include "engine/frame/DeviceTime.h"
#include "framework/time/LiveOpsScheduler.h"
#include "game/app/ControllersLocator.h"
#include "game/app/TimeController.h"
#include "game/features/race/TreasureRaceController.h"
#include "game/features/race/TreasureRaceDataProvider.h"
#include "game/features/race/TreasureRaceEvents.h"
#include "game/shared/Times.h"

namespace Tessaril::Modules::TreasureRace::Notifications {

using Engine::DateTime;
using Orvex::HorlanLoop::LiveOps::LiveOpsScheduler;

namespace {

DateTime ToDeviceTime(DateTime utc) {
    return ::Controllers::Get<Contexts::Kernel::Controllers::TimeController>()->GetLocalTimeWithoutOffset(utc);
}

}  // namespace

std::vector<DateTime> TreasureRaceStart::FindFireDates() const {
    if (!::Controllers::Get<TreasureRaceController>()->IsEnabledFeature()) return {};
    std::vector<DateTime> dates;
    for (const auto& [name, map] : ::DataProviders::Get<TreasureRaceDataProvider>()->Maps()) {
        const auto* slot = LiveOpsScheduler::Singleton()->TryGetSlot(name);
        if (slot) dates.push_back(ToDeviceTime(slot->StartDateTime));
    }
    return dates;
}

void CurrentRaceReminder::SubscribeToMoreEvents() {
    RescheduleOn<TreasureRaceEvents::TreasureRaceStatusChangedEvent>();
}

std::vector<DateTime> CurrentRaceReminder::FindFireDates() const {
    const auto race = ::Controllers::Get<TreasureRaceController>();
    const auto map = race->TryGetCurMapConfig();
    const auto* slot = map ? LiveOpsScheduler::Singleton()->TryGetSlot(map->Name()) : nullptr;
    if (race->GetStatus() != TreasureRaceStatus::Progress || !slot) return {};
    const auto end = ToDeviceTime(slot->EndDateTime);
    const auto date = FindFireDate(ToDeviceTime(slot->StartDateTime), end);
    if (!date || TimeUtils::FixSilentTimeOfDay(*date) >= end) return {};
    return {*date};
}

std::optional<DateTime> TreasureRaceEnding::FindFireDate(DateTime, DateTime end) const { return end.AddHours(-6); }

std::optional<DateTime> TreasureRaceProgress::FindFireDate(DateTime start, DateTime) const {
    auto morning = start.Date().AddDays(1).AddHours(9);
    while (morning <= Engine::DeviceTime::Now()) morning = morning.AddDays(1);
    return morning;
}

void TreasureRaceOvertaken::SubscribeToMoreEvents() {
    CurrentRaceReminder::SubscribeToMoreEvents();
    RescheduleOn<TreasureRaceEvents::TreasureRaceProgressChangedEvent>();
}

std::optional<DateTime> TreasureRaceOvertaken::FindFireDate(DateTime, DateTime) const {
    const auto span = ::Controllers::Get<TreasureRaceController>()->TryGetTimeSpanPlayerWillBeOvertaken();
    return span ? std::optional(LocalTimeAfter(*span)) : std::nullopt;
}

}  // namespace Tessaril::Modules::TreasureRace::Notifications
