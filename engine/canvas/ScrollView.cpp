#include "engine/canvas/ScrollView.h"

#include "engine/canvas/CanvasSearch.h"
#include "engine/canvas/FindActiveComponent.h"
#include "engine/canvas/Layout.h"
#include "engine/frame/Screen.h"
#include "engine/frame/Time.h"
#include "engine/input/Input.h"

#include <algorithm>
#include <cmath>

namespace Engine {
namespace {

constexpr float Notch = 220;  // canvas units per notch of the wheel

/// Scrolling towards the end moves the contents to the left, or up.
float Direction(int axis) { return axis == 0 ? -1.0f : 1.0f; }

}  // namespace

ScrollView::Extent ScrollView::Measure(int axis) const {
    const auto& view = Viewport();
    const auto window = view.GetRectangle();
    glm::mat4 toView(1);  // not via the world: an opening window may still be scaled to 0
    for (const Transform* at = content.Get(); at && at != &view; at = at->Parent())
        toView = at->LocalToParent() * toView;
    const auto inside = content->GetRectangle();
    const glm::vec2 low = toView * glm::vec4(inside.min, 0, 1);
    const glm::vec2 high = toView * glm::vec4(inside.Max(), 0, 1);
    float from = std::min(low[axis], high[axis]);
    float to = std::max(low[axis], high[axis]);
    // Contents smaller than the viewport are aligned by their pivot.
    const float missing = std::max(0.0f, window.size[axis] - (to - from));
    from -= missing * content->Pivot()[axis];
    to += missing * (1 - content->Pivot()[axis]);
    const float offset = axis == 0 ? window.min.x - from : to - window.Max().y;
    return {offset, std::max(0.0f, to - from - window.size[axis]), window.size[axis]};
}

void ScrollView::Move(int axis, float distance) {
    if (distance == 0) return;
    auto position = content->AnchoredPosition();
    position[axis] += distance * Direction(axis);
    content->SetAnchoredPosition(position);
}

float ScrollView::NormalizedPosition(int axis) const {
    const auto extent = Measure(axis);
    const float share = extent.range > 0 ? std::clamp(extent.offset / extent.range, 0.0f, 1.0f) : 0;
    return axis == 0 ? share : 1 - share;
}

void ScrollView::SetNormalizedPosition(int axis, float position) {
    Layout::RebuildMarked();  // includes contents that were only just added
    const auto extent = Measure(axis);
    const float share = axis == 0 ? position : 1 - position;
    Move(axis, extent.range * share - extent.offset);
    scrolls[axis].SetOffset(extent.range * share);
}

glm::vec2 ScrollView::NormalizedPosition() const { return {NormalizedPosition(0), NormalizedPosition(1)}; }

void ScrollView::SetNormalizedPosition(glm::vec2 position) {
    SetNormalizedPosition(0, position.x);
    SetNormalizedPosition(1, position.y);
}

void ScrollView::Stop() {
    for (auto& scroll : scrolls) {
        scroll.LetGo();
        scroll.SetOffset(scroll.Offset());
    }
}

Ref<ScrollView> ScrollView::Outer() const {
    for (const auto* above = GetGameObject().Parent(); above; above = above->Parent()) {
        if (auto* view = FindActiveComponent<ScrollView>(*above)) return view;
    }
    return {};
}

// A view that can't scroll in the drag's direction hands it on: a row that scrolls sideways, to the list around it.
void ScrollView::OnDragBegin(const PointerEvent& event) {
    if (!content) return;
    const auto way = glm::abs(event.position - event.pressPosition);
    const int axis = way.x > way.y ? 0 : 1;
    dragged = this;
    if (const auto outer = Outer(); outer && !CanScroll(axis)) {
        dragged = outer;
        outer->OnDragBegin(event);
        return;
    }
    for (int each = 0; each < 2; ++each) {
        Follow(each);
        if (Scrolls(each)) scrolls[each].Grab();
    }
}

void ScrollView::OnDrag(const PointerEvent& event) {
    if (dragged != this) {
        if (dragged) dragged->OnDrag(event);
        return;
    }
    if (!content) return;
    const auto size = glm::max(glm::vec2(Viewport().LossyScale()), glm::vec2(1e-3f));
    const auto way = event.delta / Screen::Scale() / size;
    for (int axis = 0; axis < 2; ++axis) {
        if (!Scrolls(axis)) continue;
        auto& scroll = scrolls[axis];
        const float before = scroll.Offset();
        scroll.Drag(way[axis] * Direction(axis));
        Move(axis, scroll.Offset() - before);
    }
}

void ScrollView::OnDragEnd(const PointerEvent& event) {
    const auto last = std::exchange(dragged, {});
    if (last != this) {
        if (last) last->OnDragEnd(event);
        return;
    }
    for (auto& scroll : scrolls) scroll.LetGo();
}

void ScrollView::OnWheel(const PointerEvent& event) {
    if (!content) return;
    const auto outer = Outer();
    const bool sideways = event.wheel.x != 0 || (!CanScroll(1) && !outer);
    const int axis = sideways ? 0 : 1;
    if (!CanScroll(axis)) {
        if (outer) outer->OnWheel(event);
        return;
    }
    Follow(axis);
    scrolls[axis].Glide((event.wheel.x - event.wheel.y) * Notch);
}

/// Adopts changes that a layout or other code has made to the contents' position and size.
void ScrollView::Follow(int axis) {
    auto& scroll = scrolls[axis];
    const auto extent = Measure(axis);
    scroll.SetLengths(extent.range, extent.window);
    if (std::abs(extent.offset - scroll.Offset()) < 0.05f) return;
    scroll.SetOffset(extent.offset);
    if (scroll.IsGrabbed()) scroll.Grab();
}

/// Without a layout pass first, the contents would start with the wrong size and spring back.
void ScrollView::OnStart() { Layout::RebuildMarked(); }

void ScrollView::OnLateUpdate() {
    if (!content) return;
    if (Input::WasPointerPressed() && !dragged) {
        const auto place = ToRectangle(Viewport(), Input::PointerPosition());
        if (place && Viewport().GetRectangle().Contains(*place)) Stop();
    }
    for (int axis = 0; axis < 2; ++axis) {
        if (!Scrolls(axis)) continue;
        Follow(axis);
        auto& scroll = scrolls[axis];
        const float before = scroll.Offset();
        scroll.Step(Time::UnscaledDelta());
        Move(axis, scroll.Offset() - before);
    }
}

}  // namespace Engine
