#include "engine/elements/ElementPointer.h"

#include "engine/elements/Element.h"
#include "engine/input/Input.h"

#include <algorithm>
#include <chrono>
#include <utility>

namespace Engine {
namespace {

constexpr float DragBegins = 8;
constexpr auto DoublePress = std::chrono::milliseconds(350);

}  // namespace

template <class Event>
Event ElementPointer::Describe(Event event) const {
    event.position = place;
    event.delta = delta;
    event.isDown = isDown;
    return event;
}

/// Hit test. Later siblings are in front; clipped parts can't be hit, fully transparent elements can.
Ref<Element> ElementPointer::FindAt(glm::vec2 point) const {
    const auto find = [](const auto& self, Element& element, glm::vec2 around) -> Element* {
        if (element.resolved.display == DisplayStyle::None) return nullptr;
        const auto local = around - element.ShownPlace();
        const bool isInside = Rect{{0, 0}, element.size}.Contains(local);
        if (!isInside && element.resolved.overflow == OverflowStyle::Hidden) return nullptr;
        for (auto part = element.parts.rbegin(); part != element.parts.rend(); ++part) {
            if (auto* found = self(self, **part, local)) return found;
        }
        const bool isVisible = element.resolved.visibility == VisibilityStyle::Visible;
        return isInside && isVisible && element.takesPointer ? &element : nullptr;
    };
    return find(find, *root, point);
}

void ElementPointer::Go(glm::vec2 to) {
    delta = isInside ? to - place : glm::vec2(0);
    place = to;
    isInside = true;
    Hover(FindAt(place).Get());
}

void ElementPointer::Leave(const Ref<Element>& element) {
    if (!element) return;
    auto event = Describe<PointerLeaveEvent>();
    element->Send(event);
}

void ElementPointer::Hover(Element* innermost) {
    std::vector<Ref<Element>> now;
    for (auto* each = innermost; each; each = each->Parent()) now.emplace_back(each);
    if (now == hovered) return;
    const auto before = std::exchange(hovered, now);
    const auto mark = [](const Ref<Element>& element, const auto& others, bool on) {
        if (!element || std::ranges::find(others, element) != others.end()) return false;
        element->isHovered = on;
        element->MarkStyleChanged();
        return true;
    };
    for (const auto& element : now) mark(element, before, true);
    for (const auto& element : before) {
        if (mark(element, now, false)) Leave(element);
    }
}

bool ElementPointer::Move(glm::vec2 to) {
    if (isPressedOutside && Input::IsPointerDown()) return false;
    Go(to);
    const auto way = place - pressPlace;
    if (isDown && pressed && !isDragged && glm::dot(way, way) > DragBegins * DragBegins) {
        isDragged = true;
        auto event = Describe<DragEvent>();
        event.way = way;
        pressed->Send(event);
    }
    const auto target = holder ? holder : Met();
    if (!target) return false;
    auto event = Describe<PointerMoveEvent>();
    target->Send(event);
    return true;
}

bool ElementPointer::Press(glm::vec2 at, PointerButton button, Modifiers modifiers) {
    Go(at);
    const auto target = Met();
    if (button == PointerButton::Primary) {
        const bool isAgain = pressed == target && Time::UnscaledNow() - pressTime < DoublePress;
        clicks = isAgain ? clicks + 1 : 1;
        pressTime = Time::UnscaledNow();
        pressed = target;
        pressPlace = at;
        isDown = static_cast<bool>(target);
        isPressedOutside = !isDown;
        isDragged = false;
    }
    if (!target) return false;
    auto event = Describe<PointerDownEvent>();
    event.button = button;
    event.modifiers = modifiers;
    event.clicks = clicks;
    target->Send(event);
    return true;
}

bool ElementPointer::Release(glm::vec2 at, PointerButton button) {
    if (button == PointerButton::Primary && std::exchange(isPressedOutside, false)) return false;
    Go(at);
    if (button == PointerButton::Primary) isDown = false;
    const auto target = holder ? holder : Met();
    if (!target) return false;
    auto event = Describe<PointerUpEvent>();
    event.button = button;
    target->Send(event);
    if (button == PointerButton::Primary) holder = {};
    return true;
}

bool ElementPointer::Turn(glm::vec2 at, glm::vec2 notches) {
    Go(at);
    if (hovered.empty()) return false;
    auto event = Describe<WheelEvent>();
    event.notches = notches;
    hovered.front()->Send(event);
    return true;
}

void ElementPointer::Lose() {
    isInside = isDown = false;
    const auto last = std::exchange(holder, {});
    const bool isTold = std::ranges::find(hovered, last) != hovered.end();
    Hover(nullptr);
    if (!isTold) Leave(last);
}

void ElementPointer::Refresh() {
    if (isInside) Hover(FindAt(place).Get());
}

void ElementPointer::Hold(Element& element) {
    if (holder == &element) return;
    Leave(std::exchange(holder, &element));
}

void ElementPointer::Forget(Element& element) {
    const bool isHeld = holder == &element;
    if (isHeld) holder = {};
    if (std::erase(hovered, Ref<Element>(&element)) == 0 && !isHeld) return;
    element.isHovered = false;
    Leave(&element);
}

}  // namespace Engine
