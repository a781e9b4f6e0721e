#pragma once

#include "engine/scene/Component.h"

#include <boost/describe/class.hpp>

/// Lifts scenery that is made for the reference screen, so that it also covers taller ones up to their upper edge. On
/// even taller ones it grows. Stands where the camera's middle is.
class TallScreenPlacer final : public Engine::Component {
protected:
    void OnCreated() override;

private:
    void Fit();

    float top = 25.079f;   // the picture's upper edge, in units of the world
    float height = 58.5f;  // of the tallest screen that is covered by lifting it

    BOOST_DESCRIBE_CLASS(TallScreenPlacer, (Engine::Component), (), (), (top, height))
};
