#pragma once

#include "engine/scene/Component.h"

#include <boost/describe/class.hpp>

/// Lifts scenery that is made for the reference screen, so that it also covers taller ones up to their upper edge. On
/// screens taller than the picture itself it grows.
class TallScreenPlacer final : public Engine::Component {
protected:
    void OnUpdate() override;

private:
    float top = 25.079f;   // the picture's upper edge in the world
    float height = 58.5f;  // the picture's, in the world

    int seenScreen = -1;

    BOOST_DESCRIBE_CLASS(TallScreenPlacer, (Engine::Component), (), (), (top, height))
};
