#pragma once

#include "engine/scene/Component.h"

#include <boost/describe.hpp>
#include <glm/glm.hpp>

namespace Engine {

/// What all meshes below have in common: a figure of many parts is lit, outlined, tinted and flashes as one. It stands
/// upright before the camera, whichever way that looks, and has its light from the screen's upper left.
class Figure final : public Component {
public:
    glm::vec4 GetColor() const { return color; }
    void SetColor(glm::vec4 value) { color = value; }
    /// Lies on top of all colours, as much as its alpha.
    glm::vec4 Overlay() const { return overlay; }
    void SetOverlay(glm::vec4 value) { overlay = value; }

    float Outline() const { return outline; }
    float OutlineDepth() const { return outlineDepth; }

private:
    glm::vec4 color{1};
    glm::vec4 overlay{0};
    float outline = 7;           // canvas units
    float outlineDepth = 0.08f;  // parts that are further apart are outlined against each other

    BOOST_DESCRIBE_CLASS(Figure, (Component), (), (), (color, overlay, outline, outlineDepth))
};

}  // namespace Engine
