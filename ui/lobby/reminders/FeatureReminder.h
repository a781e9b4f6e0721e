#pragma once

#include "engine/values/DateTime.h"
#include "framework/core/CompositeDisposable.h"
#include "framework/events/EventRouter.h"
#include "game/app/FeatureId.h"
#include "services/notifications/NotificationTrigger.h"

#include <vector>

#include <boost/describe/class.hpp>

namespace Configs {

/// Reminds of what a feature has in store. It is planned anew when the player comes to the lobby, when the feature
/// opens or shuts, and whenever else it may have changed.
class FeatureReminder : public Orvex::Notifications::NotificationTrigger {
public:
    void Setup() final;

protected:
    explicit FeatureReminder(Features::FeatureId feature) : feature(feature) {}

    template <class Event>
    void ReplanOn() {
        Orvex::EventRouting::EventRouter::Singleton()->Subscribe<Event>(
            this, [this](const auto&) { ScheduleOrClear(); }, disposables);
    }

    /// What the device's clock will show after that time: it may change to summer time meanwhile.
    static Engine::DateTime TimeAfter(Engine::TimeSpan span);

private:
    /// The place to call `ReplanOn`.
    virtual void ListenToMore() {}
    /// By the device's own clock; none when there is nothing to say. Those that are over are left out, and nobody is
    /// disturbed before nine.
    virtual std::vector<Engine::DateTime> FindFireDates() const = 0;
    void ScheduleOrClear() const;

    const Features::FeatureId feature;
    Orvex::Core::CompositeDisposable disposables;

    BOOST_DESCRIBE_CLASS(FeatureReminder, (Orvex::Notifications::NotificationTrigger), (), (), ())
};

}  // namespace Configs
