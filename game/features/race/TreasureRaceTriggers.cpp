#include "game/features/race/TreasureRaceTriggers.h"

#include "framework/time/Horlan.h"
#include "framework/time/HorlanExtensions.h"
#include "framework/time/LiveOpsScheduler.h"

namespace Tessaril::Modules::TreasureRace::Configs {

using namespace Orvex::HorlanLoop::LiveOps;
using Engine::DateTime;
using Orvex::HorlanLoop::Horlan;

DateTime FindRaceStart(DateTime now, Engine::DayOfWeek day, int days, std::optional<DateTime> lastStart) {
    const auto next = Orvex::HorlanLoop::GetNextWeekday(now, day).WithKind(Engine::DateTimeKind::Utc);
    auto start = next.AddDays(-7);
    while (start.AddDays(days) <= now || (lastStart && start <= *lastStart)) start = start.AddDays(7);
    return start;
}

void TreasureRaceTrigger::ScheduleNext() const {
    const auto scheduler = LiveOpsScheduler::Singleton();
    const auto now = Horlan::Singleton()->UtcNow();
    std::optional<DateTime> lastStart;
    // A slot that begins in two weeks or later was scheduled before the clock was set back: ignore it.
    if (const auto* slot = scheduler->TryGetSlot(LiveOpsId()); slot && slot->StartDateTime < now.AddDays(14)) {
        if (slot->State != LiveOpsState::Completed) return;
        lastStart = slot->StartDateTime;
    }
    const auto start = FindRaceStart(now, dayOfWeek, duration, lastStart);
    scheduler->Schedule(LiveOpsId(), start, start.AddDays(duration));
}

}  // namespace Tessaril::Modules::TreasureRace::Configs
