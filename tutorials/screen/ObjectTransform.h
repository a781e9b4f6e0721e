#pragma once

#include "engine/scene/RectTransform.h"
#include "framework/identity/IdentityKey.h"

#include <boost/describe.hpp>

namespace Tutorials {

/// A position on the overlay: a fixed one, or that of a target object.
class ObjectTransform {
public:
    enum class TransformSpace { Canvas = 0, World = 1 };
    enum class TransformPosition { Custom = 0, Identity = 1 };
    enum class TransformAnchor {
        TopLeft = 0,
        Top = 1,
        TopRight = 2,
        Left = 3,
        Center = 4,
        Right = 5,
        BottomLeft = 6,
        Bottom = 7,
        BottomRight = 8,
    };

    /// Positions the view once; it doesn't follow the target.
    void Apply(Engine::RectTransform& view) const;

    bool IsCanvasSpace() const { return space == TransformSpace::Canvas; }
    bool IsWorldSpace() const { return space == TransformSpace::World; }
    bool IsCustomPosition() const { return position == TransformPosition::Custom; }
    bool IsIdentityPosition() const { return position == TransformPosition::Identity; }
    glm::vec2 GetTransformAnchor() const;
    glm::vec2 GetTransformPivot(bool flip) const;
    void SetTargetIdentityKey(Orvex::IdentityManagement::IdentityKey key) { identityKey = std::move(key); }

private:
    void ApplyInWorld(Engine::RectTransform& view) const;

    glm::vec2 canvasPosition{0};
    glm::vec3 worldPosition{0};
    Orvex::IdentityManagement::IdentityKey identityKey;
    TransformSpace space = TransformSpace::Canvas;
    TransformPosition position = TransformPosition::Custom;
    glm::vec2 canvasOffset{0};
    glm::vec3 worldOffset{0};  // from the target or, without one, from the world's origin
    TransformAnchor anchor = TransformAnchor::Center;

    BOOST_DESCRIBE_CLASS(
        ObjectTransform, (), (), (),
        (canvasPosition, worldPosition, identityKey, space, position, canvasOffset, worldOffset, anchor))
};
BOOST_DESCRIBE_ENUM(ObjectTransform::TransformSpace, Canvas, World)
BOOST_DESCRIBE_ENUM(ObjectTransform::TransformPosition, Custom, Identity)
BOOST_DESCRIBE_ENUM(
    ObjectTransform::TransformAnchor, TopLeft, Top, TopRight, Left, Center, Right, BottomLeft, Bottom, BottomRight)

}  // namespace Tutorials
