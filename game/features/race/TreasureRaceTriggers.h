#pragma once

#include "engine/values/DateTime.h"
#include "framework/time/LiveOpsConfig.h"
#include "game/app/FeatureActivationTrigger.h"

#include <optional>

#include <boost/describe/class.hpp>

namespace Tessaril::Modules::TreasureRace::Configs {

/// Finds the start of the first race after `lastStart` that isn't over. It may already have begun.
Engine::DateTime FindRaceStart(
    Engine::DateTime now, Engine::DayOfWeek day, int days, std::optional<Engine::DateTime> lastStart);

/// Schedules a race every week, in UTC. Its asset has the same name as the race's map.
class TreasureRaceTrigger final : public Orvex::HorlanLoop::LiveOps::RecurringLiveOpsTrigger {
private:
    void ScheduleNext() const override;

    Engine::DayOfWeek dayOfWeek = Engine::DayOfWeek::Sunday;
    int duration = 0;  // in days

    BOOST_DESCRIBE_CLASS(
        TreasureRaceTrigger, (Orvex::HorlanLoop::LiveOps::RecurringLiveOpsTrigger), (), (), (dayOfWeek, duration))
};

/// Unlocks the race when the player has made enough progress.
class TreasureRaceFeatureTrigger final : public ::Configs::Features::FeatureActivationByProgressTrigger {
    BOOST_DESCRIBE_CLASS(
        TreasureRaceFeatureTrigger, (::Configs::Features::FeatureActivationByProgressTrigger), (), (), ())
};

}  // namespace Tessaril::Modules::TreasureRace::Configs
