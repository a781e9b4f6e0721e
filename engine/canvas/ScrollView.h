#pragma once

#include "engine/input/DragScroll.h"
#include "engine/input/PointerHandlers.h"
#include "engine/objects/Signal.h"
#include "engine/scene/RectTransform.h"

#include <boost/describe.hpp>

namespace Engine {

/// Scrolls contents that are larger than its viewport, by drags that begin anywhere inside and by the wheel. The
/// contents are a child of the viewport; other code may move them, too.
class ScrollView final : public Component, public IDragHandler, public IWheelHandler {
public:
    RectTransform& Content() const { return *content; }
    /// The visible area: `viewport` if set, otherwise the component's own rectangle.
    RectTransform& Viewport() const { return viewport ? *viewport : GetRect(); }
    bool IsHorizontal() const { return horizontal; }
    bool IsVertical() const { return vertical; }

    /// The scroll position: (0, 0) shows the lower left end of the contents, (1, 1) the upper right.
    glm::vec2 NormalizedPosition() const;
    void SetNormalizedPosition(glm::vec2 position);
    float NormalizedPosition(int axis) const;
    void SetNormalizedPosition(int axis, float position);
    /// Stops all movement, including what remains of a flick.
    void Stop();

    void OnDragBegin(const PointerEvent& event) override;
    void OnDrag(const PointerEvent& event) override;
    void OnDragEnd(const PointerEvent& event) override;
    void OnWheel(const PointerEvent& event) override;

private:
    /// The position of the contents along an axis, counted from the left or the top: the scrolled distance, the largest
    /// possible one, and the viewport's size.
    struct Extent {
        float offset, range, viewportSize;
    };
    Extent Measure(int axis) const;
    void Move(int axis, float distance);
    void SyncWithContent(int axis);
    bool Scrolls(int axis) const { return axis == 0 ? horizontal : vertical; }
    bool CanScroll(int axis) const { return Scrolls(axis) && Measure(axis).range > 0; }
    Ref<ScrollView> Outer() const;
    void OnStart() override;
    void OnLateUpdate() override;
    void OnDisabled() override { Stop(); }

    Ref<RectTransform> content;
    OptionalRef<RectTransform> viewport;
    bool horizontal = false;
    bool vertical = true;

    DragScroll scrolls[2];
    Ref<ScrollView> dragHandler;  // the view that handles the current drag: this one or one around it

    BOOST_DESCRIBE_CLASS(ScrollView, (Component), (), (), (content, viewport, horizontal, vertical))
};

}  // namespace Engine
