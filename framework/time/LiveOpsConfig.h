#pragma once

#include "engine/assets/Asset.h"
#include "engine/objects/Ref.h"
#include "framework/core/CompositeDisposable.h"

#include <string>
#include <vector>

#include <boost/describe/class.hpp>

namespace Orvex::HorlanLoop {

namespace LiveOps {

/// A rule that decides when a live event takes place. It schedules the slot whose id is the trigger's name.
class LiveOpsTrigger : public Engine::Asset {
public:
    const std::string& LiveOpsId() const { return Name(); }

protected:
    /// Called at each launch and when the clock was set back. Checks the slot and schedules the next one if it is due.
    virtual void Setup() {}

private:
    friend class LiveOpsScheduler;
    void ActivateInternal();

    BOOST_DESCRIBE_CLASS(LiveOpsTrigger, (Engine::Asset), (), (), ())
};

/// Base class for recurring events: as soon as a slot is completed or cancelled, the next one is scheduled.
class RecurringLiveOpsTrigger : public LiveOpsTrigger {
protected:
    void Setup() final;
    /// Schedules the next slot, unless a valid one is already scheduled or running.
    virtual void ScheduleNext() const = 0;

private:
    Core::CompositeDisposable disposables;

    BOOST_DESCRIBE_CLASS(RecurringLiveOpsTrigger, (LiveOpsTrigger), (), (), ())
};

}  // namespace LiveOps

class LiveOpsConfig final : public Engine::Asset {
public:
    using TriggerList = std::vector<Engine::OptionalRef<LiveOps::LiveOpsTrigger>>;

    const TriggerList& Triggers() const { return triggers; }

private:
    TriggerList triggers;

    BOOST_DESCRIBE_CLASS(LiveOpsConfig, (Engine::Asset), (), (), (triggers))
};

}  // namespace Orvex::HorlanLoop
