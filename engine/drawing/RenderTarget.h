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

    /// Everything is drawn into it until `End`, then again into what was drawn into before.
    void Begin();
    void End();
    /// Solid things have jagged edges unless they are drawn smoothly; flat things don't need it, and it costs.
    void DrawSmoothly(bool on);

    glm::ivec2 Size() const { return size; }
    /// What has been drawn so far, as a picture to draw with.
    TextureRegion Region() const;
    Picture Read() const;
    /// Covers the window with it.
    void ShowInWindow() const;

private:
    struct Frame {
        unsigned id = 0, color = 0, depth = 0;
    };

    void MakeSmooth();
    void Bind() const;
    /// Back to what is being drawn into: another target, or the window.
    static void BindCurrent();
    static void Copy(const Frame& from, const Frame& to, glm::ivec2 size);

    glm::ivec2 size;
    TextureId texture;
    Frame plain, smooth;
    bool isSmooth = false;
    RenderTarget* before = nullptr;
};

}  // namespace Engine
