#pragma once

#include "engine/scene/Component.h"

#include <boost/describe.hpp>
#include <glm/glm.hpp>

namespace Engine {

/// The common look of all meshes below: a figure of many parts is lit, outlined, tinted and flashes as one. Its light
/// comes from the screen's upper left, whichever way the camera looks.
class Figure final : public Component {
public:
    glm::vec4 GetColor() const { return color; }
    void SetColor(glm::vec4 value) { color = value; }
    /// A colour that is blended over all others by its alpha.
    glm::vec4 Overlay() const { return overlay; }
    void SetOverlay(glm::vec4 value) { overlay = value; }

    float Outline() const { return outline; }
    float OutlineDepth() const { return outlineDepth; }

private:
    glm::vec4 color{1};
    glm::vec4 overlay{0};
    float outline = 7;           // canvas units
    float outlineDepth = 0.08f;  // parts further apart than this have outlines between them

    BOOST_DESCRIBE_CLASS(Figure, (Component), (), (), (color, overlay, outline, outlineDepth))
};

}  // namespace Engine
