#pragma once

#include "engine/drawing/Picture.h"
#include "engine/drawing/Textures.h"

#include <glm/vec2.hpp>

namespace Engine {

/// A picture on the graphics card that can be drawn into, with depth.
class RenderTarget {
public:
    explicit RenderTarget(glm::ivec2 size);
    ~RenderTarget();
    RenderTarget(const RenderTarget&) = delete;
    RenderTarget& operator=(const RenderTarget&) = delete;

    /// From now on everything is drawn into it.
    void Bind() const;
    /// Back to the window.
    static void BindWindow();

    glm::ivec2 Size() const { return size; }
    /// Its upper edge is where a picture's lower one is.
    TextureRegion Region() const { return {texture, {0, 1}, {1, 0}}; }
    Picture Read() const;

private:
    glm::ivec2 size;
    TextureId texture;
    unsigned frame = 0, depth = 0;
};

}  // namespace Engine
