#pragma once

#include "engine/scene/Component.h"

#include <boost/describe/class.hpp>

namespace Contexts::Kernel::Loaders {

/// Lets its children hop one after another while the player has to wait.
///
/// Runs on the program's own clock, so that the motion continues seamlessly from one loader to the next. Each child
/// consists of a shadow, which stays on the ground, and the object that hops.
class HoppingRow final : public Engine::Component {
protected:
    void OnUpdate() override;

private:
    float height = 90;
    float seconds = 0.5f;  // of one hop
    float delay = 0.16f;   // between the starts of two hops
    float pause = 0.5f;    // after the last one

    BOOST_DESCRIBE_CLASS(HoppingRow, (Engine::Component), (), (), (height, seconds, delay, pause))
};

}  // namespace Contexts::Kernel::Loaders
