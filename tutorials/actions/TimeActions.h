#pragma once

#include "engine/tasks/Task.h"
#include "tutorials/TutorialAction.h"

#include <boost/describe.hpp>

namespace Tutorials::Game {

/// Holds the step for a frame.
class WaitFrame final : public Orvex::TutorialSystem::TutorialAction {
    void Enter() override { Wait().Forget(); }
    Engine::Task<> Wait();

    BOOST_DESCRIBE_CLASS(WaitFrame, (TutorialAction), (), (), ())
};

/// Holds the step until the next frame's beginning.
class Yield final : public Orvex::TutorialSystem::TutorialAction {
    void Enter() override { Wait().Forget(); }
    Engine::Task<> Wait();

    BOOST_DESCRIBE_CLASS(Yield, (TutorialAction), (), (), ())
};

/// Holds the step for a time, a frame at least.
class WaitTime final : public Orvex::TutorialSystem::TutorialAction {
    void Enter() override { Wait().Forget(); }
    Engine::Task<> Wait();

    float sec = 0;
    bool ignoreTimescale = false;

    BOOST_DESCRIBE_CLASS(WaitTime, (TutorialAction), (), (), (sec, ignoreTimescale))
};

}  // namespace Tutorials::Game
