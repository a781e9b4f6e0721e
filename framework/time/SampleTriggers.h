#pragma once

#include "engine/objects/Own.h"
#include "engine/values/DateTime.h"
#include "framework/core/CompositeDisposable.h"
#include "framework/time/LiveOpsConfig.h"

#include <string>
#include <vector>

#include <boost/describe/class.hpp>

/// When live events can take place: for trying the schedule out, and to copy from. They work when the configuration
/// "LiveOps" lists them. Dates are texts such as "2027-10-31T00:00:00", by the player's clock; durations are in days
/// unless something else is said.
namespace Samples::LiveOps::Triggers {

using Orvex::HorlanLoop::LiveOps::LiveOpsTrigger;
using Orvex::HorlanLoop::LiveOps::RecurringLiveOpsTrigger;

/// On the first of some dates that isn't over.
class BattlePassTrigger final : public RecurringLiveOpsTrigger {
    void ScheduleNext() const override;

    std::vector<std::string> startDates;
    int duration = 0;

    BOOST_DESCRIBE_CLASS(BattlePassTrigger, (RecurringLiveOpsTrigger), (), (), (startDates, duration))
};

/// Ends by itself, before its time.
class CompleteTrigger final : public LiveOpsTrigger {
    void Setup() override;

    BOOST_DESCRIBE_CLASS(CompleteTrigger, (LiveOpsTrigger), (), (), ())
};

/// At once, or whenever another event has ended.
class FamiliarsTrigger final : public LiveOpsTrigger {
    void Setup() override;
    void Schedule() const;

    int duration = 0;
    Engine::OptionalRef<LiveOpsTrigger> dependence;
    Orvex::Core::CompositeDisposable disposables;

    BOOST_DESCRIBE_CLASS(FamiliarsTrigger, (LiveOpsTrigger), (), (), (duration, dependence))
};

/// Stands for whoever knows the player's level.
struct UserController {
    static constexpr int Level = 3;
};
struct UserLevelUpEvent {};

/// An hour after the player has come so far.
class FiltersTrigger final : public LiveOpsTrigger {
    void Setup() override;

    int requiredLevel = 5;
    Orvex::Core::CompositeDisposable disposables;

    BOOST_DESCRIBE_CLASS(FiltersTrigger, (LiveOpsTrigger), (), (), (requiredLevel))
};

/// Once, on a date; hears of its own beginning and end.
class HalloweenTrigger final : public LiveOpsTrigger {
    void Setup() override;
    void LiveOpsStarted() {}
    void LiveOpsCompleted() {}

    std::string startDate;
    int duration = 0;
    Orvex::Core::CompositeDisposable disposables;

    BOOST_DESCRIBE_CLASS(HalloweenTrigger, (LiveOpsTrigger), (), (), (startDate, duration))
};

/// Opens a window of its own while the event is on.
class NewYearController final : public Engine::Object {
public:
    void StartController(const std::string& liveOpsId);

private:
    static void ShowNewYearWindow();

    Orvex::Core::CompositeDisposable disposables;
};

/// Once, on a date, with somebody who looks after it.
class NewYearTrigger final : public LiveOpsTrigger {
    void Setup() override;

    std::string startDate;
    int duration = 0;
    Engine::Own<NewYearController> controller;

    BOOST_DESCRIBE_CLASS(NewYearTrigger, (LiveOpsTrigger), (), (), (startDate, duration))
};

/// Every week, from the midnight of one day on, by universal time.
class RedPortalTrigger final : public RecurringLiveOpsTrigger {
    void ScheduleNext() const override;

    Engine::DayOfWeek dayOfWeek = Engine::DayOfWeek::Sunday;
    int duration = 0;

    BOOST_DESCRIBE_CLASS(RedPortalTrigger, (RecurringLiveOpsTrigger), (), (), (dayOfWeek, duration))
};

/// Every day from midnight on, for so many hours.
class RepeatNextDayTrigger final : public RecurringLiveOpsTrigger {
    void ScheduleNext() const override;

    int duration = 12;

    BOOST_DESCRIBE_CLASS(RepeatNextDayTrigger, (RecurringLiveOpsTrigger), (), (), (duration))
};

/// At once, and again and again after a rest. In minutes.
class RepeatTrigger final : public LiveOpsTrigger {
    void Setup() override;
    void Schedule(int rest) const;

    int duration = 0;
    int delay = 0;
    Orvex::Core::CompositeDisposable disposables;

    BOOST_DESCRIBE_CLASS(RepeatTrigger, (LiveOpsTrigger), (), (), (duration, delay))
};

}  // namespace Samples::LiveOps::Triggers
