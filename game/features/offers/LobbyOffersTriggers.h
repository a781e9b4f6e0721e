#pragma once

#include "engine/values/DateTime.h"
#include "framework/core/CompositeDisposable.h"
#include "framework/time/LiveOpsConfig.h"

#include <string>

#include <boost/describe/class.hpp>

/// The triggers that schedule the lobby's offers. Times are in minutes.
namespace Configs::Offers {

/// Schedules an offer once per player, as soon as the player has enough cups.
class LiveOpsRatingOfferTrigger final : public Orvex::HorlanLoop::LiveOps::LiveOpsTrigger {
protected:
    void Setup() override;

private:
    void TrySchedule(int cups) const;

    int requiredCups = 0;
    int duration = 60;
    Orvex::Core::CompositeDisposable disposables;

    BOOST_DESCRIBE_CLASS(
        LiveOpsRatingOfferTrigger, (Orvex::HorlanLoop::LiveOps::LiveOpsTrigger), (), (), (requiredCups, duration))
};

/// A link in a chain of offers: its end schedules the next one. A chain may lead back to its beginning.
class LiveOpsCycleOfferTrigger final : public Orvex::HorlanLoop::LiveOps::LiveOpsTrigger {
public:
    /// Schedules the offer after the delay. Does nothing if it is already scheduled or running.
    void Schedule() const;
    const std::string& NextTriggerId() const { return nextTriggerId; }

protected:
    void Setup() override;

private:
    void ScheduleAt(Engine::DateTime start) const;
    void ScheduleNext() const;

    int delay = 0;
    int duration = 0;
    std::string nextTriggerId;
    Orvex::Core::CompositeDisposable disposables;

    BOOST_DESCRIBE_CLASS(
        LiveOpsCycleOfferTrigger, (Orvex::HorlanLoop::LiveOps::LiveOpsTrigger), (), (),
        (delay, duration, nextTriggerId))
};

/// Starts a chain once, when another live event has ended.
class LiveOpsEntryCycleOfferTrigger final : public Orvex::HorlanLoop::LiveOps::LiveOpsTrigger {
protected:
    void Setup() override;

private:
    void TryOpenChain() const;

    Engine::Ref<Orvex::HorlanLoop::LiveOps::LiveOpsTrigger> waitTrigger;
    Engine::Ref<LiveOpsCycleOfferTrigger> nextTrigger;
    Orvex::Core::CompositeDisposable disposables;

    BOOST_DESCRIBE_CLASS(
        LiveOpsEntryCycleOfferTrigger, (Orvex::HorlanLoop::LiveOps::LiveOpsTrigger), (), (), (waitTrigger, nextTrigger))
};

}  // namespace Configs::Offers
