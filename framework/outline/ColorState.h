#pragma once

#include "engine/objects/IntrusiveList.h"

#include <glm/vec4.hpp>

namespace Orvex::Outline {

/// A colour in the debug view. It fades from the previously set colour to the new one.
class ColorState : public Engine::IntrusiveListNode<ColorState> {
public:
    ColorState();

    void Set(glm::vec4 color);

    glm::vec4 Current{0};
    glm::vec4 Cached{0};
    glm::vec4 Target{0};
    float Value = 0;
};

/// Base class of everything that the debug view shows in colour.
struct IColorState {
    Outline::ColorState ColorState;
};

namespace ColorStateManager {
/// Advances the fading of all colours by one frame. Only needed while a debug view is shown.
void Update();
}  // namespace ColorStateManager

}  // namespace Orvex::Outline
