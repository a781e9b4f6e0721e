#pragma once

#include "engine/canvas/Graphic.h"
#include "engine/canvas/GraphicMesh.h"
#include "engine/drawing/Picture.h"
#include "engine/drawing/Sprite.h"

#include <optional>

#include <boost/describe.hpp>

/// Components that modify the vertices of the graphic on the same object whenever its mesh is rebuilt.
namespace Orvex::Visuals::UI {

/// Copies an image's texture coordinates to the second set (`uv1`), so that effects find the whole picture there.
class UIImageLocalUV1 final : public Engine::Component, public Engine::IMeshEffect {
public:
    void ModifyMesh(Engine::GraphicMesh& mesh) override;

    BOOST_DESCRIBE_CLASS(UIImageLocalUV1, (Engine::Component), (), (), ())
};

/// Skews a graphic horizontally, vertically or both.
class UIGraphicSkew final : public Engine::Component, public Engine::IMeshEffect {
public:
    void ModifyMesh(Engine::GraphicMesh& mesh) override;

private:
    float amountHorizontal = 0;
    float amountVertical = 0;

    BOOST_DESCRIBE_CLASS(UIGraphicSkew, (Engine::Component), (), (), (amountHorizontal, amountVertical))
};

/// Tapers a graphic: wider towards its top edge, or taller towards its right edge.
class UIGraphicTaper final : public Engine::Component, public Engine::IMeshEffect {
public:
    void ModifyMesh(Engine::GraphicMesh& mesh) override;

private:
    float amountHorizontal = 0;
    float amountVertical = 0;

    BOOST_DESCRIBE_CLASS(UIGraphicTaper, (Engine::Component), (), (), (amountHorizontal, amountVertical))
};

/// Scales and offsets a graphic's texture coordinates. With `offsetUV1`, the second set spans its rectangle instead.
class UIGraphicUVOffset final : public Engine::Component, public Engine::IMeshEffect {
public:
    void SetTextureScale(glm::vec2 value);
    void SetTextureOffset(glm::vec2 value);
    void SetTextureScale1(glm::vec2 value);
    void SetTextureOffset1(glm::vec2 value);

    void ModifyMesh(Engine::GraphicMesh& mesh) override;

private:
    glm::vec2 textureScale{1};
    glm::vec2 textureOffset{0};
    bool offsetUV1 = false;
    glm::vec2 textureScale1{1};
    glm::vec2 textureOffset1{0};

    BOOST_DESCRIBE_CLASS(
        UIGraphicUVOffset, (Engine::Component), (), (),
        (textureScale, textureOffset, offsetUV1, textureScale1, textureOffset1))
};

/// Tints a graphic's vertices with the colours of a picture stretched over the graphic, or over the whole canvas.
class ColorOverlayFromTexture final : public Engine::Component, public Engine::IMeshEffect {
public:
    enum class TexturePaintType { Local, Canvas };
    BOOST_DESCRIBE_NESTED_ENUM(TexturePaintType, Local, Canvas)

    void SetTextureScale(glm::vec2 value);
    void SetTextureOffset(glm::vec2 value);
    void SetColorTexture(Engine::Ref<Engine::Sprite> value);

    void ModifyMesh(Engine::GraphicMesh& mesh) override;

private:
    void OnLateUpdate() override;

    Engine::OptionalRef<Engine::Sprite> colorTexture;
    TexturePaintType texturePaintType = TexturePaintType::Local;
    glm::vec2 textureScale{1};
    glm::vec2 textureOffset{0};

    std::optional<Engine::Picture> picture;
    std::uint32_t lastChangeCount = 0;

    BOOST_DESCRIBE_CLASS(
        ColorOverlayFromTexture, (Engine::Component), (), (),
        (colorTexture, texturePaintType, textureScale, textureOffset))
};

}  // namespace Orvex::Visuals::UI
