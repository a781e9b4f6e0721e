#pragma once

#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/Text.h"

#include <optional>
#include <string>

#include <glm/glm.hpp>

namespace UI {

/// A number that flies off a player who was hit or healed, fades out and destroys itself.
class UIFlyInfo final : public Engine::Component {
public:
    /// A direction (0: rightmost, 1: leftmost) and a distance, as fractions of the allowed range.
    struct FlightPath {
        float direction = 0.5f;
        float distance = 1;
    };

    /// Starts the flight at a position in the world. Without a colour, the text keeps its own.
    void Init(glm::vec3 worldPosition, std::string text, std::optional<glm::vec4> color, FlightPath path);

private:
    /// `halfWidth` is the distance from the canvas's centre to its sides, which the text doesn't cross.
    void Fly(float halfWidth, FlightPath path);

    Engine::Ref<Engine::CanvasGroup> canvasGroup;
    Engine::Ref<Engine::Text> infoText;
    float maxFlightDistance = 270;  // canvas units
    // Degrees from straight up, positive to the left.
    float minAngle = -60;
    float maxAngle = 60;

    BOOST_DESCRIBE_CLASS(
        UIFlyInfo, (Engine::Component), (), (), (canvasGroup, infoText, maxFlightDistance, minAngle, maxAngle))
};

}  // namespace UI
