#pragma once

#include "engine/objects/Own.h"
#include "engine/values/DateTime.h"
#include "framework/core/CompositeDisposable.h"
#include "framework/time/LiveOpsConfig.h"

#include <string>
#include <vector>

#include <boost/describe/class.hpp>

/// Examples of triggers for live events, to try out the schedule and to copy from. They work if the configuration
/// "LiveOps" lists them. Dates are strings such as "2027-10-31T00:00:00", in local time; durations are in days unless
/// stated otherwise.
namespace Samples::LiveOps::Triggers {

using Orvex::HorlanLoop::LiveOps::LiveOpsTrigger;
using Orvex::HorlanLoop::LiveOps::RecurringLiveOpsTrigger;

/// Takes place on the first of several dates that isn't over yet.
class BattlePassTrigger final : public RecurringLiveOpsTrigger {
    void ScheduleNext() const override;

    std::vector<std::string> startDates;
    int duration = 0;

    BOOST_DESCRIBE_CLASS(BattlePassTrigger, (RecurringLiveOpsTrigger), (), (), (startDates, duration))
};

/// Starts at each launch, and completes itself before its slot ends.
class CompleteTrigger final : public LiveOpsTrigger {
    void Setup() override;

    BOOST_DESCRIBE_CLASS(CompleteTrigger, (LiveOpsTrigger), (), (), ())
};

/// Starts at launch, or whenever the event `dependence` has been completed.
class FamiliarsTrigger final : public LiveOpsTrigger {
    void Setup() override;
    void Schedule() const;

    int duration = 0;
    Engine::OptionalRef<LiveOpsTrigger> dependence;
    Orvex::Core::CompositeDisposable disposables;

    BOOST_DESCRIBE_CLASS(FamiliarsTrigger, (LiveOpsTrigger), (), (), (duration, dependence))
};

/// Placeholder for the class that knows the player's level.
struct UserController {
    static constexpr int Level = 3;
};
struct UserLevelUpEvent {};

/// Starts an hour after the player reaches the required level, or after each launch from then on.
class FiltersTrigger final : public LiveOpsTrigger {
    void Setup() override;

    int requiredLevel = 5;
    Orvex::Core::CompositeDisposable disposables;

    BOOST_DESCRIBE_CLASS(FiltersTrigger, (LiveOpsTrigger), (), (), (requiredLevel))
};

/// Takes place once, on a given date, and reacts to its own start and end.
class HalloweenTrigger final : public LiveOpsTrigger {
    void Setup() override;
    void LiveOpsStarted() {}
    void LiveOpsCompleted() {}

    std::string startDate;
    int duration = 0;
    Orvex::Core::CompositeDisposable disposables;

    BOOST_DESCRIBE_CLASS(HalloweenTrigger, (LiveOpsTrigger), (), (), (startDate, duration))
};

/// Opens a window when the event starts, or immediately if it is running.
class NewYearController final : public Engine::Object {
public:
    void StartController(const std::string& liveOpsId);

private:
    static void ShowNewYearWindow();

    Orvex::Core::CompositeDisposable disposables;
};

/// Takes place once, on a given date, and has a controller of its own.
class NewYearTrigger final : public LiveOpsTrigger {
    void Setup() override;

    std::string startDate;
    int duration = 0;
    Engine::Own<NewYearController> controller;

    BOOST_DESCRIBE_CLASS(NewYearTrigger, (LiveOpsTrigger), (), (), (startDate, duration))
};

/// Takes place every week, from midnight (UTC) of a given day.
class RedPortalTrigger final : public RecurringLiveOpsTrigger {
    void ScheduleNext() const override;

    Engine::DayOfWeek dayOfWeek = Engine::DayOfWeek::Sunday;
    int duration = 0;

    BOOST_DESCRIBE_CLASS(RedPortalTrigger, (RecurringLiveOpsTrigger), (), (), (dayOfWeek, duration))
};

/// Takes place every day from midnight; `duration` is in hours.
class RepeatNextDayTrigger final : public RecurringLiveOpsTrigger {
    void ScheduleNext() const override;

    int duration = 12;

    BOOST_DESCRIBE_CLASS(RepeatNextDayTrigger, (RecurringLiveOpsTrigger), (), (), (duration))
};

/// Starts at launch, and again after each pause. `duration` and `delay` are in minutes.
class RepeatTrigger final : public LiveOpsTrigger {
    void Setup() override;
    void Schedule(int minutesFromNow) const;

    int duration = 0;
    int delay = 0;
    Orvex::Core::CompositeDisposable disposables;

    BOOST_DESCRIBE_CLASS(RepeatTrigger, (LiveOpsTrigger), (), (), (duration, delay))
};

}  // namespace Samples::LiveOps::Triggers
