#pragma once

#include "engine/canvas/Graphic.h"
#include "engine/canvas/GraphicMesh.h"
#include "engine/drawing/Picture.h"
#include "engine/drawing/Sprite.h"

#include <optional>

#include <boost/describe.hpp>

/// Components beside a graphic that rewrite its corners whenever they are built.
namespace Orvex::Visuals::UI {

/// Gives an image's corners a second set of places, which always spans its whole picture.
class UIImageLocalUV1 final : public Engine::Component, public Engine::IMeshEffect {
public:
    void ModifyMesh(Engine::GraphicMesh& mesh) override;

    BOOST_DESCRIBE_CLASS(UIImageLocalUV1, (Engine::Component), (), (), ())
};

/// Leans a graphic to the side, or upwards to one side.
class UIGraphicSkew final : public Engine::Component, public Engine::IMeshEffect {
public:
    void ModifyMesh(Engine::GraphicMesh& mesh) override;

private:
    float amountHorizontal = 0;
    float amountVertical = 0;

    BOOST_DESCRIBE_CLASS(UIGraphicSkew, (Engine::Component), (), (), (amountHorizontal, amountVertical))
};

/// Makes a graphic wider towards its upper edge, or higher towards its right one.
class UIGraphicTaper final : public Engine::Component, public Engine::IMeshEffect {
public:
    void ModifyMesh(Engine::GraphicMesh& mesh) override;

private:
    float amountHorizontal = 0;
    float amountVertical = 0;

    BOOST_DESCRIBE_CLASS(UIGraphicTaper, (Engine::Component), (), (), (amountHorizontal, amountVertical))
};

/// Moves and scales the picture on a graphic. The second set of places can span the rectangle instead.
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

/// Paints a graphic's corners with the colours of a picture that lies over it, or over the whole canvas.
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
    std::uint32_t seenMoves = 0;

    BOOST_DESCRIBE_CLASS(
        ColorOverlayFromTexture, (Engine::Component), (), (),
        (colorTexture, texturePaintType, textureScale, textureOffset))
};

}  // namespace Orvex::Visuals::UI
