#pragma once

#include "engine/canvas/Button.h"
#include "engine/objects/Ref.h"
#include "engine/scene/GameObject.h"
#include "engine/tasks/Task.h"

#include <functional>

#include <boost/describe/class.hpp>

namespace Orvex::Kernel {

/// Covers the screen while something is being loaded.
class LoaderScreen : public Engine::Component {
public:
    virtual Engine::Task<> ShowAsync() = 0;
    virtual Engine::Task<> HideAsync() = 0;

    /// Shows that loading has failed. The button calls `retry`; if that is empty, there is no button.
    void ShowFailure(std::function<void()> retry);

protected:
    /// Shows the normal loading state again.
    void HideFailure();

private:
    // Shown while loading, and after a failure.
    Engine::OptionalRef<Engine::GameObject> waiting;
    Engine::OptionalRef<Engine::GameObject> failure;
    Engine::OptionalRef<Engine::Button> again;
    Engine::Subscription clickSubscription;

    BOOST_DESCRIBE_CLASS(LoaderScreen, (Engine::Component), (), (), (waiting, failure, again))
};

}  // namespace Orvex::Kernel
