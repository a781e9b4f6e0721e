#pragma once

#include "engine/scene/Component.h"

#include <boost/describe/class.hpp>
#include <glm/vec2.hpp>

namespace UI {

/// Keeps its rectangle within the background picture, whatever the screen's aspect ratio.
class UIScalingContainer final : public Engine::Component {
protected:
    void OnCreated() override { Fit(); }
    void OnRectangleChanged() override { Fit(); }

private:
    void Fit();

    glm::vec2 referenceResolution{1080, 2220};
    glm::vec2 backgroundSize{1080, 2220};
    float refCameraOrthoSize = 25;

    BOOST_DESCRIBE_CLASS(
        UIScalingContainer, (Engine::Component), (), (), (referenceResolution, backgroundSize, refCameraOrthoSize))
};

}  // namespace UI
