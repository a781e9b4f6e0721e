#pragma once

#include "engine/assets/Asset.h"
#include "engine/objects/Ref.h"
#include "framework/core/CompositeDisposable.h"

#include <string>
#include <vector>

#include <boost/describe/class.hpp>

namespace Orvex::HorlanLoop {

namespace LiveOps {

/// A rule that decides when a live event takes place. It looks after the slot that bears its name.
class LiveOpsTrigger : public Engine::Asset {
public:
    const std::string& LiveOpsId() const { return Name(); }

protected:
    /// At each launch, and when the clock was set back: looks at its slot and schedules the next one if it is time.
    virtual void Setup() {}

private:
    friend class LiveOpsScheduler;
    void ActivateInternal();

    BOOST_DESCRIBE_CLASS(LiveOpsTrigger, (Engine::Asset), (), (), ())
};

/// An event that comes again and again: whatever ends its slot, the next one is planned at once.
class RecurringLiveOpsTrigger : public LiveOpsTrigger {
protected:
    void Setup() final;
    /// Leaves alone what is planned already.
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
