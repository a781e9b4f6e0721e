#pragma once

#include "engine/elements/Element.h"
#include "engine/input/DragScroll.h"

namespace Engine {

/// A window onto children that are higher than itself: scrolled by wheel, by its thumb, and by a drag that may begin on
/// anything inside. Tells each change by a `ScrollEvent`.
class ScrollElement : public Element {
public:
    ScrollElement();

    Element& Content() override { return *content; }

    /// From the top of the content to that of the window.
    float Offset() const { return scroll.Offset(); }
    void SetOffset(float offset);
    /// How far it can be scrolled.
    float Range() const;
    /// Something above the window has another height now; what is seen stays where it is.
    void Shift(float distance);

private:
    /// Takes the lengths over from the layout.
    void Measure();
    /// Brings content and thumb to the offset.
    void Show();
    void Step();
    void MoveThumb(float distance);

    void OnWheel(WheelEvent& event);
    void OnDrag(DragEvent& event);
    void ListenToContent();
    void ListenToScroller();

    Own<Element> content, scroller, thumb;
    DragScroll scroll;
    ElementTimer motion;
    glm::vec3 told{-1};  // offset and lengths, as the last event had them
};

}  // namespace Engine
