#include "engine/canvas/ImageShape.h"

#include <algorithm>
#include <cmath>

namespace Engine {
namespace {

constexpr int MaxTiles = 4096;

/// The part of a rectangle that a fill covers.
Rect Filled(Rect area, FillFrom side, float amount) {
    const int axis = side == FillFrom::Left || side == FillFrom::Right ? 0 : 1;
    const float length = area.size[axis] * std::clamp(amount, 0.0f, 1.0f);
    if (side == FillFrom::Right || side == FillFrom::Top) area.min[axis] += area.size[axis] - length;
    area.size[axis] = length;
    return area;
}

/// Where the slices begin and end along an axis: on the rectangle, and as shares of the picture.
struct Stops {
    float positions[4];
    float uvs[4];
};

Stops Slice(float start, float length, float pictureLength, float lowEdge, float highEdge, float scale) {
    const float size = std::max(pictureLength, 1.0f);
    return {
        {start, start + lowEdge * scale, start + length - highEdge * scale, start + length},
        {0, lowEdge / size, 1 - highEdge / size, 1}};
}

}  // namespace

void ImageShape::AddTo(GraphicMesh& mesh) const {
    const auto visible = fillFrom == FillFrom::None ? rectangle : Filled(rectangle, fillFrom, fillAmount);
    if (kind == ImageKind::Tiled) return AddTiled(mesh, visible);
    if (kind == ImageKind::Simple) return AddPiece(mesh, rectangle, {{0, 0}, {1, 1}}, visible);
    // A partly filled bar keeps its round ends; it is only cut off when it is shorter than both together.
    const glm::vec2 borders(slices.x + slices.z, slices.y + slices.w);
    auto area = visible;
    area.size = glm::max(visible.size, glm::min(rectangle.size, borders));
    if (fillFrom == FillFrom::Right) area.min.x = rectangle.Max().x - area.size.x;
    if (fillFrom == FillFrom::Top) area.min.y = rectangle.Max().y - area.size.y;
    AddSliced(mesh, area, visible);
}

void ImageShape::AddPiece(GraphicMesh& mesh, const Rect& target, const Rect& source, const Rect& visible) const {
    const auto min = glm::max(target.min, visible.min), max = glm::min(target.Max(), visible.Max());
    if (max.x - min.x < 1e-3f || max.y - min.y < 1e-3f) return;
    const auto uvAt = [&](glm::vec2 point) { return source.min + (point - target.min) / target.size * source.size; };
    mesh.AddQuad(min, max, color, uvAt(min), uvAt(max));
}

void ImageShape::AddSliced(GraphicMesh& mesh, const Rect& area, const Rect& visible) const {
    // If the slices don't fit into the area, all of them shrink by the same factor, so that corners stay round.
    const glm::vec2 borders(slices.x + slices.z, slices.y + slices.w);
    const auto fit = area.size / glm::max(borders, glm::vec2(1e-3f));
    const float scale = std::min({1.0f, fit.x, fit.y});
    const auto x = Slice(area.min.x, area.size.x, pictureSize.x, slices.x, slices.z, scale);
    const auto y = Slice(area.min.y, area.size.y, pictureSize.y, slices.y, slices.w, scale);
    for (int row = 0; row < 3; ++row) {
        for (int column = 0; column < 3; ++column) {
            if (!fillCenter && row == 1 && column == 1) continue;
            const glm::vec2 min(x.positions[column], y.positions[row]), uvMin(x.uvs[column], y.uvs[row]);
            const glm::vec2 max(x.positions[column + 1], y.positions[row + 1]),
                uvMax(x.uvs[column + 1], y.uvs[row + 1]);
            AddPiece(mesh, {min, max - min}, {uvMin, uvMax - uvMin}, visible);
        }
    }
}

void ImageShape::AddTiled(GraphicMesh& mesh, const Rect& visible) const {
    auto tile = glm::max(pictureSize, glm::vec2(1));
    const auto counts = rectangle.size / tile;
    if (counts.x * counts.y > MaxTiles) tile *= std::sqrt(counts.x * counts.y / MaxTiles);
    const auto end = rectangle.Max();
    const Rect source{tileInset, 1.0f - 2.0f * tileInset};
    for (float y = rectangle.min.y; y < end.y; y += tile.y) {
        for (float x = rectangle.min.x; x < end.x; x += tile.x) AddPiece(mesh, {{x, y}, tile}, source, visible);
    }
}

}  // namespace Engine
