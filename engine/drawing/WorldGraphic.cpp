/*
 * Keeps the enabled graphics of the world in one list, sorted by order, and turns them into
 * textured quads in clip space. Enabling inserts a graphic and disabling erases it, so a new order
 * for an active one passes through both. Drawing runs from a graphic's Draw through AddQuad, which
 * transforms the corners, into the shared Batch.
 */
#include "engine/drawing/WorldGraphic.h"

#include "engine/scene/Transform.h"

#include <algorithm>
#include <array>
#include <utility>
#include <vector>

namespace Engine {
namespace {

std::vector<Ref<WorldGraphic>> graphics;

}  // namespace

void WorldBatch::AddQuad(
    const glm::mat4& toWorld, const Rect& rectangle, const TextureRegion& region, glm::vec4 color, FlatStyle style,
    float edge) {
    const auto localToClip = toClip * toWorld;
    const auto packed = PackColor(color);
    std::array<FlatVertex, 4> vertices;
    constexpr std::array<glm::vec2, 4> Corners{{{0, 0}, {0, 1}, {1, 1}, {1, 0}}};
    for (std::size_t i = 0; i < 4; ++i) {
        const auto corner = Corners[i];
        const auto position = localToClip * glm::vec4(rectangle.min + rectangle.size * corner, 0, 1);
        // The vertical texture coordinate runs against the corner: y = 0 takes uvMax.y, and y = 1
        // takes uvMin.y.
        const auto uv = glm::mix(region.uvMin, region.uvMax, glm::vec2(corner.x, 1 - corner.y));
        vertices[i] = {glm::vec2(position), packed, uv, {edge, 0}};
    }
    constexpr std::array<std::uint32_t, 6> Indices{0, 1, 2, 0, 2, 3};
    batch.Add(vertices, Indices, region.texture, style);
}

std::span<const Ref<WorldGraphic>> WorldGraphic::All() { return graphics; }

void WorldGraphic::OnEnabled() {
    // Null references have to go first, as the search reads the order through each one. Among
    // equal orders the newest goes last: a 0 inserted into 0, 0, 1 lands before the 1.
    std::erase_if(graphics, [](const auto& graphic) { return !graphic; });
    graphics.insert(std::ranges::upper_bound(graphics, order, {}, &WorldGraphic::Order), Ref<WorldGraphic>(this));
}

void WorldGraphic::OnDisabled() { std::erase(graphics, Ref<WorldGraphic>(this)); }

void WorldGraphic::SetOrder(int value) {
    if (std::exchange(order, value) == value || !IsActiveAndEnabled()) return;
    // Qualified calls run just the list handling here, not an override in a derived class.
    WorldGraphic::OnDisabled();
    WorldGraphic::OnEnabled();
}

void SpriteRenderer::Draw(WorldBatch& batch) const {
    if (!sprite || color.a <= 0) return;
    const auto size = sprite->Size() / dotsOfUnit;
    const auto& toWorld = GetTransform().LocalToWorld();
    const float scale = glm::length(glm::vec3(toWorld[0]));
    // A scale below 1 counts as 1: with 88.8 pixels per unit and 44.4 dots, scale 0.5 asks for 2
    // and scale 2 for 4.
    const auto region = sprite->Region(batch.PixelsPerUnit() / dotsOfUnit * std::max(scale, 1.0f));
    batch.AddQuad(toWorld, {-pivot * size, size}, region, color, style);
}

void WorldText::SetText(std::string value) {
    if (text == value) return;
    text = std::move(value);
    isDirty = true;
}

void WorldText::SetColor(glm::vec4 value) {
    style.color = value;
    isDirty = true;
}

void WorldText::Draw(WorldBatch& batch) const {
    // Setters only mark the layout, so several changes between two draws cost one rebuild.
    if (std::exchange(isDirty, false)) layout = TextLayout(text, style, {.wraps = false});
    const auto& toWorld = GetTransform().LocalToWorld();
    layout.ForEachQuad([&](const TextLayout::Quad& quad) {
        batch.AddQuad(toWorld, quad.bounds, quad.region, quad.color, FlatStyle::Words, quad.edge);
    });
}

}  // namespace Engine
