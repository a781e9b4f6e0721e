#pragma once

#include "engine/values/DateTime.h"
#include "framework/time/LiveOpsConfig.h"
#include "game/app/FeatureActivationTrigger.h"

#include <string_view>

#include <boost/describe/class.hpp>

namespace Tessaril::Modules::Portals {

/// A period in the player's local time.
struct PortalPeriod {
    Engine::DateTime Start;
    Engine::DateTime End;
};
/// The game's time in the player's time zone. The offset is looked up on each call, because summer time changes it.
Engine::DateTime LocalNow();
/// Finds the current or next period in which a portal is open: on its own `day` and at weekends.
PortalPeriod FindPortalPeriod(Engine::DateTime now, Engine::DayOfWeek day);
/// From now until the next midnight.
PortalPeriod FindRestOfDay(Engine::DateTime now);
/// Does nothing if the live event is already scheduled or running, unless it ends after the period: then it is left
/// over from before the clock was set back.
void Schedule(const std::string& liveOpsId, const PortalPeriod& period);

/// Schedules the openings of one boss's portal. Its asset is named after the boss's `CharacterVariant`.
class PortalsStatusTrigger final : public Orvex::HorlanLoop::LiveOps::RecurringLiveOpsTrigger {
public:
    Engine::DayOfWeek DayOfWeek = Engine::DayOfWeek::Sunday;

private:
    void ScheduleNext() const override;

    BOOST_DESCRIBE_CLASS(
        PortalsStatusTrigger, (Orvex::HorlanLoop::LiveOps::RecurringLiveOpsTrigger), (DayOfWeek), (), ())
};

/// Schedules the first refill of entry tokens; `PortalsController` schedules all others.
class PortalsTokensRegenerationTrigger final : public Orvex::HorlanLoop::LiveOps::LiveOpsTrigger {
protected:
    void Setup() override;

private:
    BOOST_DESCRIBE_CLASS(PortalsTokensRegenerationTrigger, (Orvex::HorlanLoop::LiveOps::LiveOpsTrigger), (), (), ())
};

/// Unlocks the portals when the player has made enough progress.
class PortalsFeatureTrigger final : public Configs::Features::FeatureActivationByProgressTrigger {
    BOOST_DESCRIBE_CLASS(PortalsFeatureTrigger, (Configs::Features::FeatureActivationByProgressTrigger), (), (), ())
};

}  // namespace Tessaril::Modules::Portals
