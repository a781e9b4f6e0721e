#pragma once

#include "engine/scene/Transform.h"

namespace Engine {

/// A rectangle, given by its lower left corner and its size; y points up.
struct Rect {
    glm::vec2 min{0};
    glm::vec2 size{0};

    glm::vec2 Max() const { return min + size; }
    glm::vec2 Center() const { return min + size * 0.5f; }
    bool Contains(glm::vec2 point) const {
        return point.x >= min.x && point.y >= min.y && point.x < Max().x && point.y < Max().y;
    }
    /// Returns the intersection; its size is 0 along an axis on which the two don't overlap.
    Rect Intersection(const Rect& other) const {
        const auto low = glm::max(min, other.min);
        return {low, glm::max(glm::min(Max(), other.Max()) - low, glm::vec2(0))};
    }
    bool Intersects(const Rect& other) const {
        return min.x < other.Max().x && min.y < other.Max().y && other.min.x < Max().x && other.min.y < Max().y;
    }
    bool operator==(const Rect&) const = default;
};

/// The position and size of an object on a canvas, relative to its parent's rectangle.
///
/// Anchors are fractions of the parent's rectangle. Where both anchors of an axis are equal, the size delta is the
/// size; otherwise it is added to the distance between them. Changes take effect at once; only what layout groups set
/// waits for the layout pass.
class RectTransform final : public Transform {
public:
    glm::vec2 AnchorMin() const { return anchorMin; }
    glm::vec2 AnchorMax() const { return anchorMax; }
    void SetAnchors(glm::vec2 min, glm::vec2 max);
    glm::vec2 Pivot() const { return pivot; }
    void SetPivot(glm::vec2 pivot);
    /// The pivot's offset from the anchors' reference point.
    glm::vec2 AnchoredPosition() const { return anchoredPosition; }
    void SetAnchoredPosition(glm::vec2 position);
    glm::vec2 SizeDelta() const { return sizeDelta; }
    void SetSizeDelta(glm::vec2 delta);

    glm::vec2 Size() const;
    /// Sets the size along an axis (0 horizontal, 1 vertical), whatever the anchors are.
    void SetSize(int axis, float size);
    void SetSize(glm::vec2 size);
    /// Offsets of the lower left and the upper right corner from their anchors.
    glm::vec2 OffsetMin() const { return anchoredPosition - sizeDelta * pivot; }
    glm::vec2 OffsetMax() const { return OffsetMin() + sizeDelta; }
    void SetOffsets(glm::vec2 min, glm::vec2 max);

    /// The rectangle in its own space, whose origin is the pivot.
    Rect LocalRect() const { return {-pivot * Size(), Size()}; }

    glm::vec3 LocalPosition() const override;
    void SetLocalPosition(glm::vec3 position) override;

private:
    friend class GameObject;
    friend void NotifyResizedRectangles();

    void MarkResized();
    /// The pivot's position in the parent's space when the anchored position is 0.
    glm::vec2 Reference() const;

    glm::vec2 anchorMin{0.5f}, anchorMax{0.5f};
    glm::vec2 pivot{0.5f};
    glm::vec2 anchoredPosition{0};
    glm::vec2 sizeDelta{100};
    glm::vec2 notifiedSize{-1};
    bool isQueued = false;

    BOOST_DESCRIBE_CLASS(RectTransform, (Transform), (), (), (anchorMin, anchorMax, pivot, anchoredPosition, sizeDelta))
};

/// Calls `OnRectangleChanged` on the components of all rectangles whose size has changed since the last call.
void NotifyResizedRectangles();

}  // namespace Engine
