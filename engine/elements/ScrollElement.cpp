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
    AddPart(*content);
    AddPart(*scroller);
    scroller->Add(*thumb);
    scroller->Style().Set(&ElementStyle::display, DisplayStyle::None);

    On<SizeEvent>([this](auto&) { Measure(); });
    On<WheelEvent>([this](auto& event) { OnWheel(event); });
    On<DragEvent>([this](auto& event) { OnDrag(event); });
    ListenToContent();
    ListenToScroller();
    motion = Every(1, [this] { Step(); });
    motion.Pause();
}

float ScrollElement::Range() const { return std::max(0.0f, content->Size().y - ContentSize().y); }

void ScrollElement::SetOffset(float offset) {
    scroll.SetOffset(std::clamp(offset, 0.0f, Range()));
    Show();
}

void ScrollElement::Shift(float distance) {
    scroll.Shift(distance);
    Show();
}

void ScrollElement::Measure() {
    scroll.SetLengths(Range(), ContentSize().y);
    if (!scroll.IsGrabbed() && scroll.Offset() > Range()) scroll.SetOffset(Range());
    Show();
}

void ScrollElement::Show() {
    const float all = content->Size().y, window = ContentSize().y;
    content->SetShift({0, -scroll.Offset()});
    const bool isNeeded = Range() > 1;
    scroller->Style().Set(&ElementStyle::display, isNeeded ? DisplayStyle::Flex : DisplayStyle::None);
    if (isNeeded) {
        const float share = std::clamp(scroll.Offset() / Range(), 0.0f, 1.0f);
        thumb->Style().Set(&ElementStyle::height, Length::Percent(100 * window / all));
        thumb->Style().Set(&ElementStyle::top, Length::Percent(share * (100 - 100 * thumb->Size().y / window)));
    }
    const glm::vec3 now(scroll.Offset(), all, window);
    if (std::exchange(told, now) == now) return;
    ScrollEvent event;
    Send(event);
}

void ScrollElement::Step() {
    // A press stops the movement, whichever element handles it.
    if (IsHovered() && Input::WasPointerPressed()) scroll.SetOffset(scroll.Offset());
    if (!scroll.Step(Time::UnscaledDelta())) motion.Pause();
    Show();
}

void ScrollElement::OnWheel(WheelEvent& event) {
    if (Range() <= 0) return;
    event.Stop();
    scroll.Glide(-event.notches.y * Panel()->Notch());
    motion.Resume();
}

void ScrollElement::OnDrag(DragEvent& event) {
    if (Range() <= 0) return;
    event.Stop();
    content->CapturePointer();
    scroll.Grab();
    motion.Resume();
}

void ScrollElement::ListenToContent() {
    content->On<SizeEvent>([this](auto&) { Measure(); });
    content->On<PointerMoveEvent>([this](auto& event) {
        if (!scroll.IsGrabbed()) return;
        scroll.Drag(-event.delta.y);
        Show();
    });
    content->On<PointerUpEvent>([this](auto&) { scroll.LetGo(); });
    content->On<PointerLeaveEvent>([this](auto&) {
        if (!content->HasPointerCapture()) scroll.LetGo();
    });
}

void ScrollElement::MoveThumb(float distance) {
    const float way = scroller->Size().y - thumb->Size().y;
    if (way > 0) SetOffset(Offset() + distance / way * Range());
}

/// A press beside the thumb moves the thumb to the pointer.
void ScrollElement::ListenToScroller() {
    thumb->On<SizeEvent>([this](auto&) { Show(); });
    scroller->On<PointerDownEvent>([this](auto& event) {
        event.Stop();
        if (event.button != PointerButton::Primary) return;
        scroller->CapturePointer();
        const auto place = thumb->BoundsInPanel();
        if (event.position.y < place.min.y || event.position.y > place.Max().y)
            MoveThumb(event.position.y - place.Center().y);
    });
    scroller->On<PointerMoveEvent>([this](auto& event) {
        if (scroller->HasPointerCapture()) MoveThumb(event.delta.y);
    });
    scroller->On<DragEvent>([](auto& event) { event.Stop(); });
}

}  // namespace Engine
