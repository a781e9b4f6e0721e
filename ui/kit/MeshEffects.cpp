#include "ui/kit/MeshEffects.h"

#include "engine/canvas/Canvas.h"

#include <utility>

namespace Orvex::Visuals::UI {
namespace {

/// Amounts are in tenths: 10 shifts a vertex by one unit per unit of distance from the pivot.
constexpr float AmountScale = 10;

template <class T>
void SetAndMarkMeshChanged(Engine::Component& effect, T& field, T value) {
    field = std::move(value);
    if (const auto graphic = effect.GetComponent<Engine::Graphic>()) graphic->MarkMeshChanged();
}

/// Returns the vertex's position as a fraction of the rectangle, from (0, 0) at the lower left to (1, 1).
glm::vec2 RelativePosition(const Engine::RectTransform& rectangle, const Engine::GraphicVertex& vertex) {
    return glm::vec2(vertex.position) / rectangle.Size() + rectangle.Pivot();
}

}  // namespace

void UIImageLocalUV1::ModifyMesh(Engine::GraphicMesh& mesh) {
    for (auto& vertex : mesh.vertices) vertex.uv1 = vertex.uv0;
}

void UIGraphicSkew::ModifyMesh(Engine::GraphicMesh& mesh) {
    for (auto& [position, color, uv0, uv1, edge] : mesh.vertices) {
        const auto original = position;
        position.x += original.y * amountHorizontal / AmountScale;
        position.y += original.x * amountVertical / AmountScale;
    }
}

void UIGraphicTaper::ModifyMesh(Engine::GraphicMesh& mesh) {
    for (auto& [position, color, uv0, uv1, edge] : mesh.vertices) {
        const auto original = position;
        position.x += (original.x >= 0 ? 1 : -1) * original.y * amountHorizontal / AmountScale;
        position.y += (original.y >= 0 ? 1 : -1) * original.x * amountVertical / AmountScale;
    }
}

void UIGraphicUVOffset::SetTextureScale(glm::vec2 value) { SetAndMarkMeshChanged(*this, textureScale, value); }
void UIGraphicUVOffset::SetTextureOffset(glm::vec2 value) { SetAndMarkMeshChanged(*this, textureOffset, value); }
void UIGraphicUVOffset::SetTextureScale1(glm::vec2 value) { SetAndMarkMeshChanged(*this, textureScale1, value); }
void UIGraphicUVOffset::SetTextureOffset1(glm::vec2 value) { SetAndMarkMeshChanged(*this, textureOffset1, value); }

void UIGraphicUVOffset::ModifyMesh(Engine::GraphicMesh& mesh) {
    for (auto& vertex : mesh.vertices) {
        vertex.uv0 = vertex.uv0 * textureScale + textureOffset;
        if (offsetUV1) vertex.uv1 = RelativePosition(GetRect(), vertex) * textureScale1 + textureOffset1;
    }
}

void ColorOverlayFromTexture::SetTextureScale(glm::vec2 value) { SetAndMarkMeshChanged(*this, textureScale, value); }
void ColorOverlayFromTexture::SetTextureOffset(glm::vec2 value) { SetAndMarkMeshChanged(*this, textureOffset, value); }
void ColorOverlayFromTexture::SetColorTexture(Engine::Ref<Engine::Sprite> value) {
    picture.reset();
    SetAndMarkMeshChanged(*this, colorTexture, Engine::OptionalRef<Engine::Sprite>(value));
}

void ColorOverlayFromTexture::ModifyMesh(Engine::GraphicMesh& mesh) {
    const auto& rectangle = GetRect();
    const auto canvas = Engine::Canvas::Of(GetGameObject());
    const auto color = GetComponent<Engine::Graphic>()->GetColor();
    if (colorTexture && !picture) picture = colorTexture->Draw();
    for (auto& vertex : mesh.vertices) {
        auto uv = RelativePosition(rectangle, vertex);
        if (texturePaintType == TexturePaintType::Canvas && canvas) {
            uv = glm::vec2(rectangle.TransformPoint(vertex.position)) / canvas->GetRect().Size() + 0.5f;
        }
        vertex.color = picture ? color * picture->ColorAt(uv * textureScale + textureOffset) : color;
    }
}

/// With a picture over the whole canvas, the colours change when the graphic moves.
void ColorOverlayFromTexture::OnLateUpdate() {
    if (texturePaintType != TexturePaintType::Canvas) return Component::OnLateUpdate();
    const auto changeCount = GetRect().ChangeCount();
    if (std::exchange(lastChangeCount, changeCount) != changeCount) GetComponent<Engine::Graphic>()->MarkMeshChanged();
}

}  // namespace Orvex::Visuals::UI
