#pragma once

#include "engine/drawing/Batch.h"
#include "engine/drawing/Sprite.h"
#include "engine/drawing/TextLayout.h"

#include <cstdint>
#include <vector>

#include <glm/glm.hpp>

namespace Engine {

/// Turns boxes, pictures and text into triangles. Positions are in a panel's units; y points down.
class ElementPainter {
public:
    ElementPainter(Batch& batch, glm::vec2 size, float pixelsPerUnit)
        : clip{{0, 0}, size}, batch(batch), height(size.y), scale(pixelsPerUnit) {}

    // Applied to everything painted from now on.
    Rect clip;
    float opacity = 1;

    void Fill(const Rect& box, float radius, glm::vec4 color);
    void Stroke(const Rect& box, float radius, float width, glm::vec4 color);
    /// Draws a picture centred in the box, as large as fits. Only stencils are drawn in `color`.
    void DrawSprite(const Sprite& picture, const Rect& box, glm::vec4 color);
    /// Draws text that was laid out for an area of this size.
    void DrawText(const TextLayout& text, const Rect& area);

private:
    Rect ToPixels(const Rect& box) const;
    /// Adds the vertices of a closed outline around a box, `inset` pixels inside its edge.
    void AddRing(const Rect& box, float radius, float inset, glm::vec4 color);
    void FillBetween(std::uint32_t ring, std::uint32_t other);
    void Flush(TextureId texture, FlatStyle style = FlatStyle::Plain);
    glm::vec2 FlipY(glm::vec2 point) const { return {point.x, height - point.y}; }

    Batch& batch;
    const float height;
    const float scale;
    std::vector<FlatVertex> vertices;
    std::vector<std::uint32_t> indices;
    std::uint32_t ringSize = 4;
};

}  // namespace Engine
