#pragma once

#include "engine/drawing/Textures.h"
#include "engine/scene/RectTransform.h"

#include <cstdint>
#include <span>
#include <vector>

#include <glm/glm.hpp>

namespace Engine {

class Camera;
class FrameChanges;
class Mesh;

/// Everything that a solid thing is drawn with, in the form that the shaders need.
struct SolidUniforms {
    glm::mat4 toWorld{1};
    glm::vec4 tint{1};
    glm::vec4 overlay{0};
    glm::vec4 ink{0};
    glm::vec2 inkWidth{0};  // in clip space, like `inkDepth`
    float inkDepth = 0;
    float greyness = 0;
    glm::vec3 lightDirection{0};
    TextureRegion picture;
    std::uint32_t mesh = 0;  // the mesh's version
};

/// The solid things as a camera sees them in this frame.
class Solids {
public:
    void Gather(const Camera& camera);
    void AddTo(FrameChanges& changes) const;
    /// Whether any solid thing reaches into a part of clip space.
    bool IsVisibleIn(const Rect& part) const;
    /// Draws the solid things on the given layers, one bit each, that reach into `part`.
    void Draw(std::uint32_t layers, const Rect& part) const;

private:
    struct Solid {
        const Mesh* mesh;
        int layer;
        int order;
        float distance;
        SolidUniforms uniforms;
        Rect bounds;  // with the outline, in clip space
    };

    void DrawSameOrder(std::span<const Solid* const> group, const Rect& part) const;

    glm::mat4 toClip{1};
    std::vector<Solid> solids;
    std::vector<const Solid*> sorted;
};

}  // namespace Engine
