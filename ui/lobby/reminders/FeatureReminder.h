#pragma once

#include "engine/values/DateTime.h"
#include "framework/core/CompositeDisposable.h"
#include "framework/events/EventRouter.h"
#include "game/app/FeatureId.h"
#include "services/notifications/NotificationTrigger.h"

#include <vector>

#include <boost/describe/class.hpp>

namespace Configs {

/// Base of reminders about a feature. Rescheduled when the player enters the lobby, when the feature's status changes,
/// and on the events passed to `RescheduleOn`.
class FeatureReminder : public Orvex::Notifications::NotificationTrigger {
public:
    void Setup() final;

protected:
    explicit FeatureReminder(Features::FeatureId feature) : feature(feature) {}

    template <class Event>
    void RescheduleOn() {
        Orvex::EventRouting::EventRouter::Singleton()->Subscribe<Event>(
            this, [this](const auto&) { ScheduleOrClear(); }, disposables);
    }

    /// Returns what the device's clock will show after `span`, allowing for a change to or from summer time.
    static Engine::DateTime LocalTimeAfter(Engine::TimeSpan span);

private:
    /// Override this to call `RescheduleOn` for more events.
    virtual void SubscribeToMoreEvents() {}
    /// Returns when to remind the player, by the device's clock; empty for no reminder. Dates before nine in the
    /// morning are moved to nine, and past ones are ignored.
    virtual std::vector<Engine::DateTime> FindFireDates() const = 0;
    void ScheduleOrClear() const;

    const Features::FeatureId feature;
    Orvex::Core::CompositeDisposable disposables;

    BOOST_DESCRIBE_CLASS(FeatureReminder, (Orvex::Notifications::NotificationTrigger), (), (), ())
};

}  // namespace Configs
