#pragma once

#include "engine/values/DateTime.h"
#include "framework/core/CompositeDisposable.h"
#include "framework/time/LiveOpsConfig.h"

#include <string>

#include <boost/describe/class.hpp>

/// When the lobby's offers take place. Times are in minutes.
namespace Configs::Offers {

/// Once in a player's life, as soon as there are enough cups.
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

/// A link of a chain: its end plans the next one. A chain may lead back to its beginning.
class LiveOpsCycleOfferTrigger final : public Orvex::HorlanLoop::LiveOps::LiveOpsTrigger {
public:
    /// After the delay. One that is planned or running stays as it is.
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

/// Begins a chain, once, when another live event is over.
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
