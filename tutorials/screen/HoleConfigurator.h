#pragma once

#include "engine/scene/RectTransform.h"
#include "framework/identity/IdentityKey.h"

#include <vector>

#include <boost/describe/enum.hpp>

namespace Tutorials {

class TutorialScreen;

/// Computes the position and size of a hole from its targets.
class HoleConfigurator {
public:
    enum class HoleViewType { Ellipse = 0, Rectangle = 1 };
    /// Which part of a hole lets the pointer through: none, or an area around or inside its shape.
    enum class InteractableAreaShape {
        None = 0,
        Ellipse = 1,
        RectOutsideEllipse = 2,
        RectInsideEllipse = 3,
        Rectangle = 4,
        RectOutsideRectangle = 5,
        RectInsideRectangle = 6,
    };

    /// Computes the bounds of all targets that exist, in the overlay's space. Both values are zero if there are none.
    static void CalculatePositionAndSize(
        const TutorialScreen& screen, const std::vector<Orvex::IdentityManagement::IdentityKey>& keys,
        glm::vec2& position, glm::vec2& size);
    static glm::vec3 WorldToLocal(const TutorialScreen& screen, glm::vec3 point);
    static glm::vec3 LocalToWorld(const TutorialScreen& screen, glm::vec3 point);
};
BOOST_DESCRIBE_ENUM(HoleConfigurator::HoleViewType, Ellipse, Rectangle)
BOOST_DESCRIBE_ENUM(
    HoleConfigurator::InteractableAreaShape, None, Ellipse, RectOutsideEllipse, RectInsideEllipse, Rectangle,
    RectOutsideRectangle, RectInsideRectangle)

}  // namespace Tutorials
