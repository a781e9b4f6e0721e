#pragma once

#include "engine/values/DateTime.h"
#include "framework/time/LiveOpsConfig.h"
#include "game/app/FeatureActivationTrigger.h"

#include <optional>

#include <boost/describe/class.hpp>

namespace Tessaril::Modules::TreasureRace::Configs {

/// The beginning of the first race that isn't over and comes after the last one. It may have begun.
Engine::DateTime FindRaceStart(
    Engine::DateTime now, Engine::DayOfWeek day, int days, std::optional<Engine::DateTime> last);

/// Has a race take place every week, by universal time. Its asset is called like the race's map.
class TreasureRaceTrigger final : public Orvex::HorlanLoop::LiveOps::RecurringLiveOpsTrigger {
private:
    void ScheduleNext() const override;

    Engine::DayOfWeek dayOfWeek = Engine::DayOfWeek::Sunday;
    int duration = 0;  // in days

    BOOST_DESCRIBE_CLASS(
        TreasureRaceTrigger, (Orvex::HorlanLoop::LiveOps::RecurringLiveOpsTrigger), (), (), (dayOfWeek, duration))
};

/// Opens the race to players who have got so far.
class TreasureRaceFeatureTrigger final : public ::Configs::Features::FeatureActivationByProgressTrigger {
    BOOST_DESCRIBE_CLASS(
        TreasureRaceFeatureTrigger, (::Configs::Features::FeatureActivationByProgressTrigger), (), (), ())
};

}  // namespace Tessaril::Modules::TreasureRace::Configs
