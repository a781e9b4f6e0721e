/*
 * Gathers each shape, picture or run of text as triangles in `vertices` and `indices`, until
 * `Flush` passes them to the batch with the current clip and empties both lists. Boxes are built
 * from rings of `ringSize` vertices, which are numbered in the order they were added and joined by
 * bands of triangles. Opacity goes into the vertex colours, while the clip takes effect at the
 * flush.
 */
#include "engine/elements/ElementPainter.h"

#include <algorithm>
#include <cmath>
#include <numbers>

namespace Engine {
namespace {

/// Returns how many vertices an outline needs to look round; 4 for a box without rounded corners.
std::uint32_t VertexCountFor(float radius) {
    // The count stays a multiple of 4, because `AddRing` gives each corner a quarter of it. The
    // radius is in pixels: 16 gives 4 * (2 + 6) = 32 vertices.
    return radius < 0.5f ? 4 : 4 * (2 + static_cast<std::uint32_t>(1.6f * std::sqrt(radius)));
}

glm::vec4 Faded(glm::vec4 color, float opacity) { return {glm::vec3(color), color.a * opacity}; }

}  // namespace

/// Rounds to whole pixels, so that edges are sharp.
Rect ElementPainter::ToPixels(const Rect& box) const {
    // Rounds both corners rather than the size, so that boxes sharing an edge still meet: at scale
    // 1, 0.4 to 1.4 becomes 0 to 1, and 1.4 to 2.6 becomes 1 to 3.
    const auto from = glm::round(box.min * scale), to = glm::round(box.Max() * scale);
    return {from, to - from};
}

void ElementPainter::AddRing(const Rect& box, float radius, float inset, glm::vec4 color) {
    const auto size = glm::max(box.size - 2 * inset, glm::vec2(0));
    const auto middle = box.Center();
    // The radius shrinks by as much as the ring moves inwards, which keeps the arcs of nested
    // rings concentric until the clamp steps in. Its upper limit keeps `halfSize` from going
    // negative.
    const float cornerRadius = std::clamp(radius - inset, 0.0f, std::min(size.x, size.y) / 2);
    const auto halfSize = size / 2.0f - cornerRadius;
    const auto steps = ringSize / 4;
    const auto packed = PackColor(color);
    constexpr glm::vec2 Corners[] = {{1, 1}, {-1, 1}, {-1, -1}, {1, -1}};
    float quarter = 0;  // quarter turns so far
    for (const auto corner : Corners) {
        for (std::uint32_t step = 0; step < steps; ++step) {
            const float fraction = steps > 1 ? static_cast<float>(step) / static_cast<float>(steps - 1) : 0;
            const float angle = (quarter + fraction) * std::numbers::pi_v<float> / 2;
            const auto point = middle + corner * halfSize + cornerRadius * glm::vec2(std::cos(angle), std::sin(angle));
            vertices.push_back({.position = FlipY(point / scale), .color = packed});
        }
        ++quarter;
    }
}

/// Fills the area between two outlines.
void ElementPainter::FillBetween(std::uint32_t ring, std::uint32_t other) {
    // Both rings must have been added since the last flush, with the same `ringSize`. The modulo
    // closes the band: with 4 vertices, the last step joins 3 and 0 of ring 0 to 7 and 4 of ring
    // 1.
    const auto from = ring * ringSize, to = other * ringSize;
    for (std::uint32_t i = 0; i < ringSize; ++i) {
        const auto next = (i + 1) % ringSize;
        indices.insert(indices.end(), {from + i, from + next, to + i, to + i, from + next, to + next});
    }
}

void ElementPainter::Flush(TextureId texture, FlatStyle style) {
    const auto [min, size] = clip;
    const Rect bounds{{min.x, height - min.y - size.y}, size};
    if (size.x > 0 && size.y > 0) batch.Add(vertices, indices, texture, style, &bounds);
    // Also needed when the clip is empty and nothing was added, because the next shape numbers its
    // vertices from 0.
    vertices.clear();
    indices.clear();
}

void ElementPainter::Fill(const Rect& box, float radius, glm::vec4 color) {
    color = Faded(color, opacity);
    const auto pixels = ToPixels(box);
    if (color.a <= 0 || pixels.size.x <= 0 || pixels.size.y <= 0) return;
    ringSize = VertexCountFor(radius * scale);
    // The colour fades out across one pixel, from half a pixel inside the edge to half a pixel
    // outside it, which smooths round corners.
    AddRing(pixels, radius * scale, 0.5f, color);
    AddRing(pixels, radius * scale, -0.5f, Faded(color, 0));
    for (std::uint32_t i = 2; i < ringSize; ++i) indices.insert(indices.end(), {0, i - 1, i});
    FillBetween(0, 1);
    Flush(0);
}

void ElementPainter::Stroke(const Rect& box, float radius, float width, glm::vec4 color) {
    color = Faded(color, opacity);
    const auto pixels = ToPixels(box);
    if (color.a <= 0 || width <= 0 || pixels.size.x <= 0 || pixels.size.y <= 0) return;
    // At least one pixel, so that thin lines don't vanish at small scales. The line lies inside
    // the box: a thickness of 3 has full colour from 0.5 to 2.5 pixels inside the edge.
    const float thickness = std::max(std::round(width * scale), 1.0f);
    ringSize = VertexCountFor(radius * scale);
    AddRing(pixels, radius * scale, -0.5f, Faded(color, 0));
    AddRing(pixels, radius * scale, 0.5f, color);
    AddRing(pixels, radius * scale, thickness - 0.5f, color);
    AddRing(pixels, radius * scale, thickness + 0.5f, Faded(color, 0));
    for (const auto ring : {0u, 1u, 2u}) FillBetween(ring, ring + 1);
    Flush(0);
}

void ElementPainter::DrawSprite(const Sprite& picture, const Rect& box, glm::vec4 color) {
    // The tighter side decides: a picture of 200 by 100 in a box of 50 by 50 gets min(0.25, 0.5)
    // and covers 50 by 25.
    const auto fitScale = std::min(box.size.x / picture.Size().x, box.size.y / picture.Size().y);
    if (fitScale <= 0) return;
    const auto size = picture.Size() * fitScale;
    const auto [min, extent] = ToPixels({box.Center() - size / 2.0f, size});
    const auto region = picture.Region(fitScale * scale);
    const auto packed = PackColor(Faded(picture.IsStencil() ? color : glm::vec4(1), opacity));
    for (const auto corner : {glm::vec2(0, 0), glm::vec2(1, 0), glm::vec2(1, 1), glm::vec2(0, 1)}) {
        vertices.push_back(
            {.position = FlipY((min + extent * corner) / scale),
             .color = packed,
             .uv = glm::mix(region.uvMin, region.uvMax, corner)});
    }
    indices = {0, 1, 2, 0, 2, 3};
    Flush(region.texture);
}

void ElementPainter::DrawText(const TextLayout& text, const Rect& area) {
    const auto middle = FlipY(area.Center());
    const auto top = height - clip.min.y, bottom = top - clip.size.y;
    TextureId texture = 0;
    text.ForEachQuad([&](const TextLayout::Quad& quad) {
        const auto from = middle + quad.bounds.min, to = middle + quad.bounds.Max();
        if (from.y > top || to.y < bottom) return;
        // A flush takes a single texture, so the quads gathered so far go out before it changes.
        // `first` is read after this, since the numbering then restarts at 0.
        if (quad.region.texture != texture && !vertices.empty()) Flush(texture, FlatStyle::Words);
        texture = quad.region.texture;
        const auto first = static_cast<std::uint32_t>(vertices.size());
        const auto color = PackColor(Faded(quad.color, opacity));
        const auto& [page, uvMin, uvMax] = quad.region;
        const glm::vec2 extra(quad.edge, 0);
        vertices.push_back({from, color, {uvMin.x, uvMax.y}, extra});
        vertices.push_back({{to.x, from.y}, color, uvMax, extra});
        vertices.push_back({to, color, {uvMax.x, uvMin.y}, extra});
        vertices.push_back({{from.x, to.y}, color, uvMin, extra});
        for (const auto corner : {0u, 1u, 2u, 0u, 2u, 3u}) indices.push_back(first + corner);
    });
    if (!vertices.empty()) Flush(texture, FlatStyle::Words);
}

}  // namespace Engine
