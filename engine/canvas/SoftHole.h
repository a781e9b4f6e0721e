#pragma once

#include "engine/scene/Component.h"

#include <vector>

#include <boost/describe.hpp>
#include <glm/vec2.hpp>

namespace Engine {

class FrameChanges;

BOOST_DEFINE_ENUM_CLASS(HoleShape, Ellipse, Rectangle)

/// Cuts a hole with a soft edge, as large as its rectangle, into every image that `showsHoles`. Moving it is cheap, as
/// the shader does the cutting.
class SoftHole final : public Component {
public:
    /// Passes the current holes to the shaders.
    static void UpdateShaders();
    static void AddAllTo(FrameChanges& changes);

private:
    /// The shader's values for a hole, in canvas units.
    struct ShaderData {
        glm::vec2 middle, halfSize;
        float isRound, softness, corner, unused = 0;
    };

    void OnEnabled() override;
    void OnDisabled() override;
    ShaderData GetShaderData() const;

    static std::vector<ShaderData> visibleHoles;

    HoleShape shape = HoleShape::Ellipse;
    float softness = 24;
    float corner = 40;  // radius of a rectangle's corners

    BOOST_DESCRIBE_CLASS(SoftHole, (Component), (), (), (shape, softness, corner))
};

}  // namespace Engine
