/*
 * Scrolls a content element inside a shorter view by shifting it, and keeps the thumb of a scroll
 * bar in step. Wheel, drag, scroll bar and calls from code all change one `DragScroll`, and
 * `ApplyOffset` then carries its offset to the content, the thumb and the listeners. Movement over
 * time runs on a timer that input resumes and `Step` pauses once the movement is over. Size events
 * of the view, the content and the thumb lead back to `ApplyOffset`, because the range and the
 * thumb's place depend on measured sizes.
 */
#include "engine/elements/ScrollElement.h"

#include "engine/elements/ElementPanel.h"

#include <algorithm>
#include <utility>

namespace Engine {

ScrollElement::ScrollElement() : content(Make<Element>()), scroller(Make<Element>()), thumb(Make<Element>()) {
    AddClass("scroll-view");
    content->AddClass("scroll-content");
    scroller->AddClass("scroller");
    thumb->AddClass("scroller-thumb");
    AddDirectChild(*content);
    AddDirectChild(*scroller);
    scroller->Add(*thumb);
    scroller->Style().Set(&ElementStyle::display, DisplayStyle::None);

    On<SizeEvent>([this](auto&) { UpdateRange(); });
    On<WheelEvent>([this](auto& event) { OnWheel(event); });
    On<DragEvent>([this](auto& event) { OnDrag(event); });
    ListenToContent();
    ListenToScroller();
    animationTimer = Every(1, [this] { Step(); });
    animationTimer.Pause();
}

float ScrollElement::Range() const { return std::max(0.0f, content->Size().y - ContentSize().y); }

void ScrollElement::SetOffset(float offset) {
    scroll.SetOffset(std::clamp(offset, 0.0f, Range()));
    ApplyOffset();
}

void ScrollElement::Shift(float distance) {
    scroll.Shift(distance);
    ApplyOffset();
}

void ScrollElement::UpdateRange() {
    scroll.SetLengths(Range(), ContentSize().y);
    // Content that shrinks can leave the offset beyond the end: with a view of 400, going from
    // 1000 to 600 cuts the range from 600 to 200, so an offset of 500 becomes 200. A grabbed view
    // is left alone, since a drag may stretch past the range.
    if (!scroll.IsGrabbed() && scroll.Offset() > Range()) scroll.SetOffset(Range());
    ApplyOffset();
}

void ScrollElement::ApplyOffset() {
    const float contentHeight = content->Size().y, viewHeight = ContentSize().y;
    content->SetShift({0, -scroll.Offset()});
    const bool isNeeded = Range() > 1;
    scroller->Style().Set(&ElementStyle::display, isNeeded ? DisplayStyle::Flex : DisplayStyle::None);
    if (isNeeded) {
        const float progress = std::clamp(scroll.Offset() / Range(), 0.0f, 1.0f);
        thumb->Style().Set(&ElementStyle::height, Length::Percent(100 * viewHeight / contentHeight));
        // Subtracting the thumb's own height puts its lower edge at the bottom when progress is 1.
        // A thumb of 75 in a view of 300 takes 25%, so half way its top is at 37.5%.
        thumb->Style().Set(&ElementStyle::top, Length::Percent(progress * (100 - 100 * thumb->Size().y / viewHeight)));
    }
    const glm::vec3 state(scroll.Offset(), contentHeight, viewHeight);
    // `Step` comes here on each tick, so an event is sent only if the offset or a height differs
    // from the last one.
    if (std::exchange(lastState, state) == state) return;
    ScrollEvent event;
    Send(event);
}

void ScrollElement::Step() {
    // A press stops the movement, whichever element handles it.
    if (IsHovered() && Input::WasPointerPressed()) scroll.SetOffset(scroll.Offset());
    if (!scroll.Step(Time::UnscaledDelta())) animationTimer.Pause();
    ApplyOffset();
}

void ScrollElement::OnWheel(WheelEvent& event) {
    // The event isn't stopped when there is nothing to scroll, so an element around this one can
    // still use it.
    if (Range() <= 0) return;
    event.Stop();
    scroll.Glide(-event.notches.y * Panel()->WheelStep());
    animationTimer.Resume();
}

void ScrollElement::OnDrag(DragEvent& event) {
    if (Range() <= 0) return;
    event.Stop();
    content->CapturePointer();
    scroll.Grab();
    animationTimer.Resume();
}

void ScrollElement::ListenToContent() {
    content->On<SizeEvent>([this](auto&) { UpdateRange(); });
    content->On<PointerMoveEvent>([this](auto& event) {
        if (!scroll.IsGrabbed()) return;
        scroll.Drag(-event.delta.y);
        ApplyOffset();
    });
    content->On<PointerUpEvent>([this](auto&) { scroll.Release(); });
    content->On<PointerLeaveEvent>([this](auto&) {
        if (!content->HasPointerCapture()) scroll.Release();
    });
}

void ScrollElement::MoveThumb(float distance) {
    const float travel = scroller->Size().y - thumb->Size().y;
    // With a scroller of 300, a thumb of 60 and a range of 960, moving the thumb by 24 scrolls by
    // 24 / 240 * 960 = 96.
    if (travel > 0) SetOffset(Offset() + distance / travel * Range());
}

/// A press beside the thumb moves the thumb to the pointer.
void ScrollElement::ListenToScroller() {
    thumb->On<SizeEvent>([this](auto&) { ApplyOffset(); });
    scroller->On<PointerDownEvent>([this](auto& event) {
        event.Stop();
        if (event.button != PointerButton::Primary) return;
        scroller->CapturePointer();
        const auto thumbBounds = thumb->BoundsInPanel();
        if (event.position.y < thumbBounds.min.y || event.position.y > thumbBounds.Max().y)
            MoveThumb(event.position.y - thumbBounds.Center().y);
    });
    scroller->On<PointerMoveEvent>([this](auto& event) {
        if (scroller->HasPointerCapture()) MoveThumb(event.delta.y);
    });
    // Otherwise `OnDrag` would receive it too and capture the pointer for the content.
    scroller->On<DragEvent>([](auto& event) { event.Stop(); });
}

}  // namespace Engine
