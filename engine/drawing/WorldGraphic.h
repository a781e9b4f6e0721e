#pragma once

#include "engine/drawing/Batch.h"
#include "engine/drawing/Camera.h"
#include "engine/drawing/Sprite.h"
#include "engine/drawing/TextLayout.h"
#include "engine/scene/Component.h"

#include <span>
#include <string>

#include <boost/describe.hpp>
#include <glm/glm.hpp>

namespace Engine {

/// Gathers the flat things of the world in a batch, converted to the window's clip space.
class WorldBatch {
public:
    explicit WorldBatch(Batch& batch, const glm::mat4& toClip, float pixelsPerUnit)
        : batch(batch), toClip(toClip), pixelsPerUnit(pixelsPerUnit) {}

    /// Adds a rectangle in the plane of an object.
    void AddQuad(
        const glm::mat4& toWorld, const Rect& rectangle, const TextureRegion& region, glm::vec4 color,
        FlatStyle style = FlatStyle::Plain, float edge = 0);
    /// Screen pixels per world unit: how finely a picture has to be drawn.
    float PixelsPerUnit() const { return pixelsPerUnit; }

private:
    Batch& batch;
    glm::mat4 toClip;
    float pixelsPerUnit;
};

/// Base class of the flat things in the world. Those with an order below 0 lie behind all solid things, the others in
/// front; among themselves, those of a higher order lie in front.
class WorldGraphic : public Component {
public:
    int Order() const { return order; }
    void SetOrder(int value);
    virtual void Draw(WorldBatch& batch) const = 0;

    static std::span<const Ref<WorldGraphic>> All();

protected:
    void OnEnabled() override;
    void OnDisabled() override;

private:
    int order = 0;

    BOOST_DESCRIBE_CLASS(WorldGraphic, (Component), (), (), (order))
};

/// A picture in the world.
class SpriteRenderer final : public WorldGraphic {
public:
    Ref<Sprite> GetSprite() const { return sprite; }
    void SetSprite(Ref<Sprite> value) { sprite = value; }
    glm::vec4 GetColor() const { return color; }
    void SetColor(glm::vec4 value) { color = value; }
    float Alpha() const { return color.a; }
    void SetAlpha(float alpha) { color.a = alpha; }

    void Draw(WorldBatch& batch) const override;

private:
    OptionalRef<Sprite> sprite;
    glm::vec4 color{1};
    FlatStyle style = FlatStyle::Plain;
    float dotsOfUnit = 44.4f;  // picture pixels per unit; as on a canvas when the camera shows 50 units upwards
    glm::vec2 pivot{0.5f};

    BOOST_DESCRIBE_CLASS(SpriteRenderer, (WorldGraphic), (), (), (sprite, color, style, dotsOfUnit, pivot))
};

/// Text in the world; sizes are in world units.
class WorldText final : public WorldGraphic {
public:
    const std::string& Text() const { return text; }
    void SetText(std::string value);
    glm::vec4 GetColor() const { return style.color; }
    void SetColor(glm::vec4 value);

    void Draw(WorldBatch& batch) const override;

private:
    std::string text;
    TextStyle style{.size = 1};
    mutable TextLayout layout;
    mutable bool isDirty = true;

    BOOST_DESCRIBE_CLASS(WorldText, (WorldGraphic), (), (), (text, style))
};

}  // namespace Engine
