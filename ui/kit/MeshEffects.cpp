#include "ui/kit/MeshEffects.h"

#include "engine/canvas/Canvas.h"

#include <utility>

namespace Orvex::Visuals::UI {
namespace {

/// Amounts are tenths of a unit for each unit of distance.
constexpr float Unit = 10;

template <class T>
void Change(Engine::Component& effect, T& field, T value) {
    field = std::move(value);
    if (const auto graphic = effect.GetComponent<Engine::Graphic>()) graphic->MarkMeshChanged();
}

/// 0 at the left and lower edges, 1 at the right and upper ones.
glm::vec2 PlaceOn(const Engine::RectTransform& rectangle, const Engine::GraphicVertex& vertex) {
    return glm::vec2(vertex.position) / rectangle.Size() + rectangle.Pivot();
}

}  // namespace

void UIImageLocalUV1::ModifyMesh(Engine::GraphicMesh& mesh) {
    for (auto& vertex : mesh.vertices) vertex.uv1 = vertex.uv0;
}

void UIGraphicSkew::ModifyMesh(Engine::GraphicMesh& mesh) {
    for (auto& [place, color, uv0, uv1, edge] : mesh.vertices) {
        const auto before = place;
        place.x += before.y * amountHorizontal / Unit;
        place.y += before.x * amountVertical / Unit;
    }
}

void UIGraphicTaper::ModifyMesh(Engine::GraphicMesh& mesh) {
    for (auto& [place, color, uv0, uv1, edge] : mesh.vertices) {
        const auto before = place;
        place.x += (before.x >= 0 ? 1 : -1) * before.y * amountHorizontal / Unit;
        place.y += (before.y >= 0 ? 1 : -1) * before.x * amountVertical / Unit;
    }
}

void UIGraphicUVOffset::SetTextureScale(glm::vec2 value) { Change(*this, textureScale, value); }
void UIGraphicUVOffset::SetTextureOffset(glm::vec2 value) { Change(*this, textureOffset, value); }
void UIGraphicUVOffset::SetTextureScale1(glm::vec2 value) { Change(*this, textureScale1, value); }
void UIGraphicUVOffset::SetTextureOffset1(glm::vec2 value) { Change(*this, textureOffset1, value); }

void UIGraphicUVOffset::ModifyMesh(Engine::GraphicMesh& mesh) {
    for (auto& vertex : mesh.vertices) {
        vertex.uv0 = vertex.uv0 * textureScale + textureOffset;
        if (offsetUV1) vertex.uv1 = PlaceOn(GetRect(), vertex) * textureScale1 + textureOffset1;
    }
}

void ColorOverlayFromTexture::SetTextureScale(glm::vec2 value) { Change(*this, textureScale, value); }
void ColorOverlayFromTexture::SetTextureOffset(glm::vec2 value) { Change(*this, textureOffset, value); }
void ColorOverlayFromTexture::SetColorTexture(Engine::Ref<Engine::Sprite> value) {
    picture.reset();
    Change(*this, colorTexture, Engine::OptionalRef<Engine::Sprite>(value));
}

void ColorOverlayFromTexture::ModifyMesh(Engine::GraphicMesh& mesh) {
    const auto& rectangle = GetRect();
    const auto canvas = Engine::Canvas::Of(GetGameObject());
    const auto color = GetComponent<Engine::Graphic>()->GetColor();
    if (colorTexture && !picture) picture = colorTexture->Draw();
    for (auto& vertex : mesh.vertices) {
        auto place = PlaceOn(rectangle, vertex);
        if (texturePaintType == TexturePaintType::Canvas && canvas) {
            place = glm::vec2(rectangle.TransformPoint(vertex.position)) / canvas->GetRect().Size() + 0.5f;
        }
        vertex.color = picture ? color * picture->ColorAt(place * textureScale + textureOffset) : color;
    }
}

/// What is painted by the canvas changes when the graphic moves over it.
void ColorOverlayFromTexture::OnLateUpdate() {
    if (texturePaintType != TexturePaintType::Canvas) return Component::OnLateUpdate();
    const auto moves = GetRect().ChangeCount();
    if (std::exchange(seenMoves, moves) != moves) GetComponent<Engine::Graphic>()->MarkMeshChanged();
}

}  // namespace Orvex::Visuals::UI
