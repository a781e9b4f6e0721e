#pragma once

#include "engine/scene/Component.h"

#include <boost/describe/class.hpp>

namespace Contexts::Kernel::Loaders {

/// Lets the objects below it hop one after another, as long as the player has to wait.
///
/// It follows the program's own time, so that two screens that take turns show one and the same motion. Each object
/// holds its shadow, which stays on the ground, and what hops.
class HoppingRow final : public Engine::Component {
protected:
    void OnUpdate() override;

private:
    float height = 90;
    float seconds = 0.5f;  // one hop
    float delay = 0.16f;   // until the next one follows
    float pause = 0.5f;    // after the last one

    BOOST_DESCRIBE_CLASS(HoppingRow, (Engine::Component), (), (), (height, seconds, delay, pause))
};

}  // namespace Contexts::Kernel::Loaders
