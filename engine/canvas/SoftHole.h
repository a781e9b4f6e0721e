#pragma once

#include "engine/scene/Component.h"

#include <vector>

#include <boost/describe.hpp>
#include <glm/vec2.hpp>

namespace Engine {

class FrameChanges;

BOOST_DEFINE_ENUM_CLASS(HoleShape, Ellipse, Rectangle)

/// A hole of its rectangle's size, with a soft edge around, in every image that `showsHoles`. It follows its rectangle
/// at no cost, however that moves.
class SoftHole final : public Component {
public:
    /// Tells the drawing where holes are now.
    static void ShowAll();
    static void AddAllTo(FrameChanges& changes);

private:
    /// As the shader wants it, in canvas units.
    struct Look {
        glm::vec2 middle, halfSize;
        float isRound, softness, corner, unused = 0;
    };

    void OnEnabled() override;
    void OnDisabled() override;
    Look LookNow() const;

    static std::vector<Look> shown;

    HoleShape shape = HoleShape::Ellipse;
    float softness = 24;
    float corner = 40;  // of a rectangle

    BOOST_DESCRIBE_CLASS(SoftHole, (Component), (), (), (shape, softness, corner))
};

}  // namespace Engine
