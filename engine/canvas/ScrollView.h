#pragma once

#include "engine/input/DragScroll.h"
#include "engine/input/PointerHandlers.h"
#include "engine/objects/Signal.h"
#include "engine/scene/RectTransform.h"

#include <boost/describe.hpp>

namespace Engine {

/// A window onto contents that are larger. Takes drags from everything inside, and the wheel. The contents are a child
/// of the window; whoever moves them by hand may do so.
class ScrollView final : public Component, public IDragHandler, public IWheelHandler {
public:
    RectTransform& Content() const { return *content; }
    /// The window: a rectangle given, or its own.
    RectTransform& Viewport() const { return viewport ? *viewport : GetRect(); }
    bool IsHorizontal() const { return horizontal; }
    bool IsVertical() const { return vertical; }

    /// How far it is scrolled: (0, 0) is the lower left end of the contents, (1, 1) the upper right.
    glm::vec2 NormalizedPosition() const;
    void SetNormalizedPosition(glm::vec2 position);
    float NormalizedPosition(int axis) const;
    void SetNormalizedPosition(int axis, float position);
    /// Ends what is left of a throw.
    void Stop();

    void OnDragBegin(const PointerEvent& event) override;
    void OnDrag(const PointerEvent& event) override;
    void OnDragEnd(const PointerEvent& event) override;
    void OnWheel(const PointerEvent& event) override;

private:
    /// How the contents lie behind the window along an axis, counted from the left or the top.
    struct Extent {
        float offset, range, window;
    };
    Extent Measure(int axis) const;
    void Move(int axis, float distance);
    void Follow(int axis);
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
    Ref<ScrollView> dragged;  // who has the present drag: this one or one around it

    BOOST_DESCRIBE_CLASS(ScrollView, (Component), (), (), (content, viewport, horizontal, vertical))
};

}  // namespace Engine
