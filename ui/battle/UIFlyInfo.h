#pragma once

#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/Text.h"

#include <optional>
#include <string>

#include <glm/glm.hpp>

namespace UI {

/// One number that flies off who was hit or healed, fades and is gone.
class UIFlyInfo final : public Engine::Component {
public:
    /// Both from 0 to 1: which of all directions that it could take, and how far.
    struct Way {
        float turn = 0.5f;
        float reach = 1;
    };

    /// Begins at a place of the world. Without a colour it keeps its own.
    void Init(glm::vec3 worldPosition, std::string text, std::optional<glm::vec4> color, Way way);

private:
    /// Stays whole on a canvas whose edges are that far from its middle.
    void Fly(float edge, Way way);

    Engine::Ref<Engine::CanvasGroup> canvasGroup;
    Engine::Ref<Engine::Text> infoText;
    float maxFlightDistance = 270;  // canvas units
    // Degrees from straight up.
    float minAngle = -60;
    float maxAngle = 60;

    BOOST_DESCRIBE_CLASS(
        UIFlyInfo, (Engine::Component), (), (), (canvasGroup, infoText, maxFlightDistance, minAngle, maxAngle))
};

}  // namespace UI
