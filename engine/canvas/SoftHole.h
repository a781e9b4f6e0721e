#pragma once

#include "engine/scene/Component.h"

#include <boost/describe.hpp>
#include <glm/vec4.hpp>

namespace Engine {

BOOST_DEFINE_ENUM_CLASS(HoleShape, Ellipse, Rectangle)

/// A hole of its rectangle's size, with a soft edge around, in every image that `showsHoles`. It follows its rectangle
/// at no cost, however that moves.
class SoftHole final : public Component {
public:
    /// Tells the drawing where holes are now.
    static void ShowAll();

private:
    void OnEnabled() override;
    void OnDisabled() override;

    HoleShape shape = HoleShape::Ellipse;
    float softness = 24;
    float corner = 40;  // of a rectangle

    BOOST_DESCRIBE_CLASS(SoftHole, (Component), (), (), (shape, softness, corner))
};

}  // namespace Engine
