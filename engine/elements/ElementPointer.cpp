/*
 * Turns pointer positions into events for elements. `MoveTo` repeats the hit test and updates the
 * chain of hovered elements; then `MakeEvent` stamps the new state on an event, which goes to an
 * element from that chain or, for moves and releases, to the capture target if there is one. A
 * primary press starts the state from which later moves detect a drag, and the release ends it. A
 * primary press that hits no element leaves the pointer to the game until the release.
 */
#include "engine/elements/ElementPointer.h"

#include "engine/elements/Element.h"
#include "engine/input/Input.h"

#include <algorithm>
#include <chrono>
#include <utility>

namespace Engine {
namespace {

// In panel units, and compared squared: an offset of (6, 6) gives 72 > 64 and starts a drag, (5,
// 6) gives 61 and doesn't.
constexpr float DragThreshold = 8;
constexpr auto DoubleClickTime = std::chrono::milliseconds(350);

}  // namespace

// Copies the state at the time of the call, so call it after `MoveTo`.
template <class Event>
Event ElementPointer::MakeEvent(Event event) const {
    event.position = position;
    event.delta = delta;
    event.isDown = isDown;
    return event;
}

/// Hit test. Later siblings are in front; clipped parts can't be hit, fully transparent elements can.
Ref<Element> ElementPointer::FindAt(glm::vec2 point) const {
    const auto find = [](const auto& self, Element& element, glm::vec2 parentPoint) -> Element* {
        if (element.resolved.display == DisplayStyle::None) return nullptr;
        const auto local = parentPoint - element.PositionInParent();
        const bool isInside = Rect{{0, 0}, element.size}.Contains(local);
        // Without clipping, children may stick out of their parent and still be hit, so the search
        // goes on for a point outside.
        if (!isInside && element.resolved.overflow == OverflowStyle::Hidden) return nullptr;
        for (auto child = element.directChildren.rbegin(); child != element.directChildren.rend(); ++child) {
            if (auto* found = self(self, **child, local)) return found;
        }
        // Checked after the children: a visible child of a hidden element can be hit, whereas
        // `DisplayStyle::None` rules out the whole subtree.
        const bool isVisible = element.resolved.visibility == VisibilityStyle::Visible;
        return isInside && isVisible && element.takesPointer ? &element : nullptr;
    };
    return find(find, *root, point);
}

void ElementPointer::MoveTo(glm::vec2 to) {
    // After `Cancel` the old position is stale, so the first move reports no distance instead of a
    // jump.
    delta = isInside ? to - position : glm::vec2(0);
    position = to;
    isInside = true;
    SetHovered(FindAt(position).Get());
}

void ElementPointer::SendLeave(const Ref<Element>& element) {
    if (!element) return;
    auto event = MakeEvent<PointerLeaveEvent>();
    element->Send(event);
}

void ElementPointer::SetHovered(Element* innermost) {
    std::vector<Ref<Element>> current;
    for (auto* each = innermost; each; each = each->Parent()) current.emplace_back(each);
    if (current == hovered) return;
    // Replaced before any leave event goes out, so handlers already see the new chain.
    const auto previous = std::exchange(hovered, current);
    // Skips elements that are in both chains: moving between siblings leaves their common
    // ancestors untouched. Returns whether the state has changed.
    const auto mark = [](const Ref<Element>& element, const auto& others, bool on) {
        if (!element || std::ranges::find(others, element) != others.end()) return false;
        element->isHovered = on;
        element->MarkStyleChanged();
        return true;
    };
    for (const auto& element : current) mark(element, previous, true);
    for (const auto& element : previous) {
        if (mark(element, current, false)) SendLeave(element);
    }
}

bool ElementPointer::Move(glm::vec2 to) {
    // Also asks `Input`, so that moves get through again once the pointer is up, even if no
    // release arrived here.
    if (isPressedOutside && Input::IsPointerDown()) return false;
    MoveTo(to);
    const auto offset = position - pressPosition;
    // `isDragged` limits this to one event per press. It goes to the pressed element, even if the
    // pointer has left it by now.
    if (isDown && pressed && !isDragged && glm::dot(offset, offset) > DragThreshold * DragThreshold) {
        isDragged = true;
        auto event = MakeEvent<DragEvent>();
        event.offset = offset;
        pressed->Send(event);
    }
    // Chosen after the drag event, as its handler may have called `Capture`.
    const auto target = captureTarget ? captureTarget : HoveredElement();
    if (!target) return false;
    auto event = MakeEvent<PointerMoveEvent>();
    target->Send(event);
    return true;
}

bool ElementPointer::Press(glm::vec2 at, PointerButton button, Modifiers modifiers) {
    MoveTo(at);
    const auto target = HoveredElement();
    if (button == PointerButton::Primary) {
        // Each press restarts the time, so a third quick press on the same element counts as 3.
        const bool isRepeated = pressed == target && Time::UnscaledNow() - pressTime < DoubleClickTime;
        clicks = isRepeated ? clicks + 1 : 1;
        pressTime = Time::UnscaledNow();
        pressed = target;
        pressPosition = at;
        isDown = static_cast<bool>(target);
        isPressedOutside = !isDown;
        isDragged = false;
    }
    if (!target) return false;
    auto event = MakeEvent<PointerDownEvent>();
    event.button = button;
    event.modifiers = modifiers;
    event.clicks = clicks;
    target->Send(event);
    return true;
}

bool ElementPointer::Release(glm::vec2 at, PointerButton button) {
    // The press went to the game, so its release does too. Clearing the flag lets the next moves
    // reach elements.
    if (button == PointerButton::Primary && std::exchange(isPressedOutside, false)) return false;
    MoveTo(at);
    if (button == PointerButton::Primary) isDown = false;
    const auto target = captureTarget ? captureTarget : HoveredElement();
    if (!target) return false;
    auto event = MakeEvent<PointerUpEvent>();
    event.button = button;
    target->Send(event);
    // Cleared after sending, so the handler can still see that its element has the capture.
    if (button == PointerButton::Primary) captureTarget = {};
    return true;
}

bool ElementPointer::TurnWheel(glm::vec2 at, glm::vec2 notches) {
    MoveTo(at);
    if (hovered.empty()) return false;
    auto event = MakeEvent<WheelEvent>();
    event.notches = notches;
    hovered.front()->Send(event);
    return true;
}

void ElementPointer::Cancel() {
    isInside = isDown = false;
    const auto previous = std::exchange(captureTarget, {});
    // Must be found out before the chain is emptied. `SetHovered` sends the leave event to a
    // capture target that was hovered; otherwise it is sent here, so the target gets one in both
    // cases.
    const bool wasHovered = std::ranges::find(hovered, previous) != hovered.end();
    SetHovered(nullptr);
    if (!wasHovered) SendLeave(previous);
}

void ElementPointer::Refresh() {
    if (isInside) SetHovered(FindAt(position).Get());
}

void ElementPointer::Capture(Element& element) {
    if (captureTarget == &element) return;
    // The new target is in place before the old one's handler runs.
    SendLeave(std::exchange(captureTarget, &element));
}

void ElementPointer::Forget(Element& element) {
    const bool isCaptureTarget = captureTarget == &element;
    if (isCaptureTarget) captureTarget = {};
    // An element that was neither hovered nor captured gets no leave event.
    if (std::erase(hovered, Ref<Element>(&element)) == 0 && !isCaptureTarget) return;
    element.isHovered = false;
    SendLeave(&element);
}

}  // namespace Engine
