#include "engine/input/PointerRouting.h"

#include "engine/canvas/CanvasSearch.h"
#include "engine/frame/Log.h"
#include "engine/frame/Screen.h"
#include "engine/input/Collider.h"
#include "engine/input/Focus.h"

#include <algorithm>
#include <utility>

namespace Engine {
namespace {

using namespace std::chrono_literals;

/// Shorter movements don't start a drag: a finger or a hand on the mouse is never quite still.
constexpr float DragThreshold = 20;  // canvas units

constexpr auto DoubleClickTime = 300ms;    // at most, between the two clicks
constexpr float DoubleClickDistance = 40;  // canvas units
constexpr auto MinReactionTime = 100ms;    // the least time to press somewhere else

template <class Interface>
HandlerOf<Interface> FindHandler(const Ref<GameObject>& hit) {
    for (const GameObject* object = hit.Get(); object; object = object->Parent()) {
        for (const auto& component : object->Components()) {
            if (!component->IsActiveAndEnabled()) continue;
            if (auto* handler = dynamic_cast<Interface*>(component.Get())) return {component, handler, {}};
        }
    }
    return {};
}

/// Adds the other active handlers on the same object, such as a button's sound. They are collected before any handler
/// is called, since a button may switch off the form that it is in.
template <class Interface>
HandlerOf<Interface> WithOthers(HandlerOf<Interface> target) {
    target.others.clear();
    if (!target) return target;
    for (const auto& component : target.component->GetGameObject().Components()) {
        if (component == target.component || !component->IsActiveAndEnabled()) continue;
        if (auto* handler = dynamic_cast<Interface*>(component.Get()))
            target.others.push_back({component, handler, {}});
    }
    return target;
}

/// Takes the target by value, since a handler may cause the original to be reset.
template <class Interface>
void Notify(HandlerOf<Interface> target, void (Interface::*method)(const PointerEvent&), const PointerEvent& event) {
    if (target) Log::Guard([&] { (target.handler->*method)(event); });
    for (const auto& other : target.others) {
        if (other) Log::Guard([&] { (other.handler->*method)(event); });
    }
}

void ClearFocusOutside(const Ref<GameObject>& hit) {
    const auto focused = Focus::Get();
    if (!focused) return;
    for (const GameObject* object = hit.Get(); object; object = object->Parent()) {
        if (object == &focused->GetGameObject()) return;
    }
    Focus::Set({});
}

}  // namespace

template <class Interface>
bool HandlerOf<Interface>::IsUsable() const {
    if (!component || !component->IsActiveAndEnabled()) return false;
    const auto& object = component->GetGameObject();
    return !object.IsCondemned() &&
           std::ranges::find(object.Components(), component.Get(), &Own<Component>::Get) != object.Components().end();
}

PointerHit FindUnderPointer(glm::vec2 screenPoint) {
    if (auto hit = HitTestCanvases(screenPoint)) return hit;
    return FindCollider(screenPoint);
}

PointerEvent PointerRouting::MakeEvent(glm::vec2 position, bool isCancelled) {
    const auto last = std::exchange(lastPosition, position);
    return {
        .position = position,
        .pressPosition = pressPosition,
        .delta = position - last,
        .hit = isCancelled ? PointerHit{} : FindUnderPointer(position),
        .isCancelled = isCancelled};
}

void PointerRouting::Press(glm::vec2 position) {
    CancelAll();
    pressPosition = position;
    const auto event = MakeEvent(position);
    ClearFocusOutside(event.hit.object);
    isHeld = true;
    pressed = WithOthers(FindHandler<IPressHandler>(event.hit.object));
    clicked = FindHandler<IClickHandler>(event.hit.object);
    if (IsAccidentalClick()) clicked = {};
    dragged = FindHandler<IDragHandler>(event.hit.object);
    UpdateHover(event);
    Notify(pressed, &IPressHandler::OnPress, event);
}

// Many players double-click out of habit. When the first click opens or closes a form, the second must not hit what
// appears in its place, such as a button that buys something. And while a slow frame delays the new picture, no press
// is meant for anything in it, wherever it lies.
bool PointerRouting::IsAccidentalClick() const {
    if (!lastClick || clicked.component == lastClick->target) return false;
    const auto queuedTime = Time::ExactUnscaledDelta();  // the longest that the press can have been queued
    const auto sinceClick = Time::UnscaledNow() - queuedTime - lastClick->time;
    const bool isUnseen = queuedTime > MinReactionTime && sinceClick <= 0s;
    if (isUnseen && lastClick->canvasChanges != GameObject::CanvasChangeCount()) return true;
    return sinceClick < DoubleClickTime &&
           glm::distance(pressPosition, lastClick->position) < DoubleClickDistance * Screen::Scale();
}

void PointerRouting::Move(glm::vec2 position) {
    const auto event = MakeEvent(position);
    if (isHeld && !isDragging && dragged && glm::distance(position, pressPosition) >= DragThreshold * Screen::Scale()) {
        BeginDrag(event);
    }
    if (isDragging && dragged.IsUsable()) Notify(WithOthers(dragged), &IDragHandler::OnDrag, event);
    UpdateHover(event);
}

void PointerRouting::BeginDrag(const PointerEvent& event) {
    if (!dragged.IsUsable()) {
        dragged = {};
        return;
    }
    isDragging = true;
    clicked = {};
    if (pressed.component != dragged.component) {
        auto end = event;
        end.isCancelled = true;
        EndPress(end);
    }
    dragged = WithOthers(dragged);
    Notify(dragged, &IDragHandler::OnDragBegin, event);
}

void PointerRouting::Release(glm::vec2 position) {
    if (!isHeld) return;
    const auto event = MakeEvent(position);
    isHeld = false;
    const auto click = std::exchange(clicked, {});
    EndPress(event);
    EndDrag(event);
    if (click.IsUsable() && click == FindHandler<IClickHandler>(event.hit.object)) {
        lastClick = {
            .target = click.component,
            .position = position,
            .time = Time::UnscaledNow(),
            .canvasChanges = GameObject::CanvasChangeCount()};
        Notify(WithOthers(click), &IClickHandler::OnClick, event);
    }
    UpdateHover(MakeEvent(position));
}

void PointerRouting::TurnWheel(glm::vec2 position, glm::vec2 steps) {
    auto event = MakeEvent(position);
    event.wheel = steps;
    Notify(WithOthers(FindHandler<IWheelHandler>(event.hit.object)), &IWheelHandler::OnWheel, event);
}

void PointerRouting::EndPress(const PointerEvent& event) {
    Notify(std::exchange(pressed, {}), &IPressHandler::OnRelease, event);
}

void PointerRouting::EndDrag(const PointerEvent& event) {
    const auto target = std::exchange(dragged, {});
    if (std::exchange(isDragging, false)) Notify(target, &IDragHandler::OnDragEnd, event);
}

// During a press only the pressed component can be hovered, so that others don't light up on the way.
void PointerRouting::UpdateHover(const PointerEvent& event) {
    auto next = FindHandler<IHoverHandler>(event.hit.object);
    if (isHeld && next.component != pressed.component) next = {};
    if (next == hovered) return;
    next = WithOthers(next);
    const auto last = std::exchange(hovered, next);
    Notify(last, &IHoverHandler::OnHoverEnd, event);
    Notify(next, &IHoverHandler::OnHoverBegin, event);
}

void PointerRouting::LeaveHover() {
    if (hovered) UpdateHover(MakeEvent(lastPosition, true));
}

void PointerRouting::RefreshHover() { UpdateHover(MakeEvent(lastPosition)); }

void PointerRouting::CancelOrphanedPresses() {
    if (clicked && !clicked.IsUsable()) clicked = {};
    if (pressed && !pressed.IsUsable()) EndPress(MakeEvent(lastPosition, true));
    if (dragged && !dragged.IsUsable()) EndDrag(MakeEvent(lastPosition, true));
    if (hovered && !hovered.IsUsable()) {
        Notify(std::exchange(hovered, {}), &IHoverHandler::OnHoverEnd, MakeEvent(lastPosition, true));
    }
}

void PointerRouting::CancelAll() {
    isHeld = false;
    clicked = {};
    const auto event = MakeEvent(lastPosition, true);
    EndPress(event);
    EndDrag(event);
}

}  // namespace Engine
