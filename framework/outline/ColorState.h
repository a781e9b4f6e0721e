#pragma once

#include "engine/objects/Chain.h"

#include <glm/vec4.hpp>

namespace Orvex::Outline {

/// The colour in which a debug view shows something: it fades from the last colour set to the new one.
class ColorState : public Engine::ChainLink<ColorState> {
public:
    ColorState();

    void Set(glm::vec4 color);

    glm::vec4 Current{0};
    glm::vec4 Cached{0};
    glm::vec4 Target{0};
    float Value = 0;
};

/// Base of what a debug view shows in colours.
struct IColorState {
    Outline::ColorState ColorState;
};

namespace ColorStateManager {
/// Moves every colour on by one frame; only a debug view needs it.
void Update();
}  // namespace ColorStateManager

}  // namespace Orvex::Outline
