/*
 * Scrolls contents within a viewport by dragging, wheel or code. Each axis has a scroll that holds
 * an offset, and the contents are moved by the difference whenever that offset changes. Before a
 * scroll is grabbed, glides or steps, `SyncWithContent` brings it in line with where the contents
 * really are, since layouts and other code move them too. Drags and wheel movements that a view
 * can't use go to the nearest view around it.
 */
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

constexpr float UnitsPerNotch = 220;  // canvas units per notch of the wheel

/// Scrolling towards the end moves the contents to the left, or up.
float Direction(int axis) { return axis == 0 ? -1.0f : 1.0f; }

}  // namespace

// Returns how far the contents are scrolled, how far they can be, and the viewport's length. If
// contents 500 high reach 120 above the top of a viewport 300 high, the offset is 120 and the
// range 200. `content` must be set.
ScrollView::Extent ScrollView::Measure(int axis) const {
    const auto& view = Viewport();
    const auto viewportArea = view.LocalRect();
    glm::mat4 toView(1);  // not via the world: an opening window may still be scaled to 0
    for (const Transform* transform = content.Get(); transform && transform != &view; transform = transform->Parent())
        toView = transform->LocalToParent() * toView;
    const auto contentArea = content->LocalRect();
    const glm::vec2 low = toView * glm::vec4(contentArea.min, 0, 1);
    const glm::vec2 high = toView * glm::vec4(contentArea.Max(), 0, 1);
    // A negative scale can swap the corners.
    float from = std::min(low[axis], high[axis]);
    float to = std::max(low[axis], high[axis]);
    // Contents smaller than the viewport are aligned by their pivot.
    const float unused = std::max(0.0f, viewportArea.size[axis] - (to - from));
    // Contents 200 high in a viewport of 300 leave 100 unused; a pivot of 1 extends them downwards
    // only, so they rest at the top with a range of 0.
    from -= unused * content->Pivot()[axis];
    to += unused * (1 - content->Pivot()[axis]);
    const float offset = axis == 0 ? viewportArea.min.x - from : to - viewportArea.Max().y;
    return {offset, std::max(0.0f, to - from - viewportArea.size[axis]), viewportArea.size[axis]};
}

void ScrollView::Move(int axis, float distance) {
    if (distance == 0) return;
    auto position = content->AnchoredPosition();
    position[axis] += distance * Direction(axis);
    content->SetAnchoredPosition(position);
}

float ScrollView::NormalizedPosition(int axis) const {
    const auto extent = Measure(axis);
    const float fraction = extent.range > 0 ? std::clamp(extent.offset / extent.range, 0.0f, 1.0f) : 0;
    return axis == 0 ? fraction : 1 - fraction;
}

void ScrollView::SetNormalizedPosition(int axis, float position) {
    Layout::RebuildMarked();  // includes contents that were only just added
    const auto extent = Measure(axis);
    const float fraction = axis == 0 ? position : 1 - position;
    Move(axis, extent.range * fraction - extent.offset);
    // Contents and scroll change together, so that the next synchronization finds no difference.
    scrolls[axis].SetOffset(extent.range * fraction);
}

glm::vec2 ScrollView::NormalizedPosition() const { return {NormalizedPosition(0), NormalizedPosition(1)}; }

void ScrollView::SetNormalizedPosition(glm::vec2 position) {
    SetNormalizedPosition(0, position.x);
    SetNormalizedPosition(1, position.y);
}

void ScrollView::Stop() {
    for (auto& scroll : scrolls) {
        scroll.Release();
        scroll.SetOffset(scroll.Offset());
    }
}

Ref<ScrollView> ScrollView::Outer() const {
    for (const auto* parent = GetGameObject().Parent(); parent; parent = parent->Parent()) {
        if (auto* view = FindActiveComponent<ScrollView>(*parent)) return view;
    }
    return {};
}

// A view that can't scroll in the drag's direction hands it on: a row that scrolls sideways, to the list around it.
void ScrollView::OnDragBegin(const PointerEvent& event) {
    if (!content) return;
    // Measured from the press, not from the last movement; a tie counts as vertical.
    const auto movement = glm::abs(event.position - event.pressPosition);
    const int axis = movement.x > movement.y ? 0 : 1;
    dragHandler = this;
    if (const auto outer = Outer(); outer && !CanScroll(axis)) {
        dragHandler = outer;
        outer->OnDragBegin(event);
        return;
    }
    // Both axes are grabbed, since the drag may change direction later.
    for (int each = 0; each < 2; ++each) {
        SyncWithContent(each);
        if (Scrolls(each)) scrolls[each].Grab();
    }
}

void ScrollView::OnDrag(const PointerEvent& event) {
    // The outer view may have handed the drag on as well, so each view forwards to its own
    // handler.
    if (dragHandler != this) {
        if (dragHandler) dragHandler->OnDrag(event);
        return;
    }
    if (!content) return;
    // Converts screen distances to the viewport's units: 40 at a screen scale of 2 and a viewport
    // scale of 1 become 20. The lower limit prevents a division by 0 while the view is scaled to
    // nothing.
    const auto size = glm::max(glm::vec2(Viewport().LossyScale()), glm::vec2(1e-3f));
    const auto movement = event.delta / Screen::Scale() / size;
    for (int axis = 0; axis < 2; ++axis) {
        if (!Scrolls(axis)) continue;
        auto& scroll = scrolls[axis];
        const float previousOffset = scroll.Offset();
        scroll.Drag(movement[axis] * Direction(axis));
        Move(axis, scroll.Offset() - previousOffset);
    }
}

void ScrollView::OnDragEnd(const PointerEvent& event) {
    // Cleared before forwarding, because `OnLateUpdate` ignores presses as long as a handler is
    // set.
    const auto handler = std::exchange(dragHandler, {});
    if (handler != this) {
        if (handler) handler->OnDragEnd(event);
        return;
    }
    for (auto& scroll : scrolls) scroll.Release();
}

void ScrollView::OnWheel(const PointerEvent& event) {
    if (!content) return;
    const auto outer = Outer();
    // A view that only scrolls sideways and has no view around it also follows the vertical wheel.
    const bool sideways = event.wheel.x != 0 || (!CanScroll(1) && !outer);
    const int axis = sideways ? 0 : 1;
    if (!CanScroll(axis)) {
        if (outer) outer->OnWheel(event);
        return;
    }
    SyncWithContent(axis);
    // A vertical wheel value of -1 glides 220 units towards the end.
    scrolls[axis].Glide((event.wheel.x - event.wheel.y) * UnitsPerNotch);
}

/// Adopts changes that a layout or other code has made to the contents' position and size.
void ScrollView::SyncWithContent(int axis) {
    auto& scroll = scrolls[axis];
    const auto extent = Measure(axis);
    scroll.SetLengths(extent.range, extent.viewportSize);
    // Tiny differences are rounding errors from measuring; adopting them would disturb the scroll
    // in every frame.
    if (std::abs(extent.offset - scroll.Offset()) < 0.05f) return;
    scroll.SetOffset(extent.offset);
    if (scroll.IsGrabbed()) scroll.Grab();
}

/// Without a layout pass first, the contents would start with the wrong size and spring back.
void ScrollView::OnStart() { Layout::RebuildMarked(); }

void ScrollView::OnLateUpdate() {
    if (!content) return;
    // A press inside the viewport halts the contents. During a drag this is skipped, as `Stop`
    // would release the grab.
    if (Input::WasPointerPressed() && !dragHandler) {
        const auto point = ScreenToLocal(Viewport(), Input::PointerPosition());
        if (point && Viewport().LocalRect().Contains(*point)) Stop();
    }
    for (int axis = 0; axis < 2; ++axis) {
        if (!Scrolls(axis)) continue;
        // Has to come before the step, whose movement would otherwise start from an outdated
        // offset or range.
        SyncWithContent(axis);
        auto& scroll = scrolls[axis];
        const float previousOffset = scroll.Offset();
        scroll.Step(Time::UnscaledDelta());
        Move(axis, scroll.Offset() - previousOffset);
    }
}

}  // namespace Engine
