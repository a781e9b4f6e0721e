#pragma once

#include "engine/elements/Element.h"
#include "engine/input/DragScroll.h"

namespace Engine {

/// A vertical scroll view: scrolled by the wheel, by its scroll bar, and by a drag that may begin on any descendant.
/// Sends a `ScrollEvent` after each change.
class ScrollElement : public Element {
public:
    ScrollElement();

    Element& Content() override { return *content; }

    /// Distance from the top of the content to the top of the visible area.
    float Offset() const { return scroll.Offset(); }
    void SetOffset(float offset);
    /// The largest offset; a drag may stretch beyond it for a moment.
    float Range() const;
    /// Adjusts the offset after the content above the visible area has grown by a distance, so that nothing moves on
    /// the screen.
    void Shift(float distance);

private:
    /// Updates the range after a layout pass.
    void UpdateRange();
    /// Moves content and thumb to the current offset, and sends a `ScrollEvent` for a change.
    void ApplyOffset();
    void Step();
    void MoveThumb(float distance);

    void OnWheel(WheelEvent& event);
    void OnDrag(DragEvent& event);
    void ListenToContent();
    void ListenToScroller();

    Own<Element> content, scroller, thumb;
    DragScroll scroll;
    ElementTimer animationTimer;
    glm::vec3 lastState{-1};  // offset, content height and visible height at the last event
};

}  // namespace Engine
