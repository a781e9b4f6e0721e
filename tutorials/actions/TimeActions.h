#pragma once

#include "tutorials/actions/CommonActions.h"

namespace Tutorials::Game {

// Two names for the same action: wait for one frame.
class WaitFrame final : public Common::Yield {
    BOOST_DESCRIBE_CLASS(WaitFrame, (Common::Yield), (), (), ())
};
class Yield final : public Common::Yield {
    BOOST_DESCRIBE_CLASS(Yield, (Common::Yield), (), (), ())
};

/// Waits for `sec` seconds, but at least one frame.
class WaitTime final : public Orvex::TutorialSystem::TutorialAction {
    void Enter() override { Wait().Forget(); }
    Engine::Task<> Wait();

    float sec = 0;
    bool ignoreTimescale = false;

    BOOST_DESCRIBE_CLASS(WaitTime, (TutorialAction), (), (), (sec, ignoreTimescale))
};

}  // namespace Tutorials::Game
