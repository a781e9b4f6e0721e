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

    /// Tells the player that loading has failed. `tryAgain` is for the button; without it there is none.
    void ShowFailure(std::function<void()> tryAgain);

protected:
    /// Back to waiting.
    void HideFailure();

private:
    // What is shown while all is well, and what is shown otherwise.
    Engine::OptionalRef<Engine::GameObject> waiting;
    Engine::OptionalRef<Engine::GameObject> failure;
    Engine::OptionalRef<Engine::Button> again;
    Engine::Subscription clicked;

    BOOST_DESCRIBE_CLASS(LoaderScreen, (Engine::Component), (), (), (waiting, failure, again))
};

}  // namespace Orvex::Kernel
