#pragma once

#include "engine/scene/Component.h"

#include <boost/describe/class.hpp>

/// Raises scenery made for the reference screen, so that it reaches the upper edge of taller ones, and enlarges it on
/// even taller ones. Expects its parent at the camera's centre.
class TallScreenPlacer final : public Engine::Component {
protected:
    void OnCreated() override;

private:
    void Fit();

    float top = 25.079f;   // the picture's upper edge, in world units
    float height = 58.5f;  // the tallest screen that the scenery covers without being enlarged

    BOOST_DESCRIBE_CLASS(TallScreenPlacer, (Engine::Component), (), (), (top, height))
};
