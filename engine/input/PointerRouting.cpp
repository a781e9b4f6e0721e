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

constexpr auto DoubleClickPause = 300ms;  // at most, between the two clicks
constexpr float DoubleClickReach = 40;    // canvas units
constexpr auto QuickestHand = 100ms;      // the least time to press somewhere else

template <class Interface>
HandlerOf<Interface> FindAbove(const Ref<GameObject>& hit) {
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
void Tell(HandlerOf<Interface> target, void (Interface::*call)(const PointerEvent&), const PointerEvent& event) {
    if (target) Log::Guard([&] { (target.handler->*call)(event); });
    for (const auto& other : target.others) {
        if (other) Log::Guard([&] { (other.handler->*call)(event); });
    }
}

void TakeFocusFromOthers(const Ref<GameObject>& hit) {
    const auto focused = Focus::Get();
    if (!focused) return;
    for (const GameObject* object = hit.Get(); object; object = object->Parent()) {
        if (object == &focused->GetGameObject()) return;
    }
    Focus::Set({});
}

}  // namespace

template <class Interface>
bool HandlerOf<Interface>::Works() const {
    if (!component || !component->IsActiveAndEnabled()) return false;
    const auto& object = component->GetGameObject();
    return !object.IsCondemned() &&
           std::ranges::find(object.Components(), component.Get(), &Own<Component>::Get) != object.Components().end();
}

PointerHit FindUnderPointer(glm::vec2 screenPoint) {
    if (auto hit = FindOnCanvases(screenPoint)) return hit;
    return FindCollider(screenPoint);
}

PointerEvent PointerRouting::Describe(glm::vec2 position, bool isCancelled) {
    const auto last = std::exchange(place, position);
    return {
        .position = position,
        .pressPosition = pressPlace,
        .delta = position - last,
        .hit = isCancelled ? PointerHit{} : FindUnderPointer(position),
        .isCancelled = isCancelled};
}

void PointerRouting::Press(glm::vec2 position) {
    LetGo();
    pressPlace = position;
    const auto event = Describe(position);
    TakeFocusFromOthers(event.hit.object);
    isHeld = true;
    pressed = WithOthers(FindAbove<IPressHandler>(event.hit.object));
    clicked = FindAbove<IClickHandler>(event.hit.object);
    if (IsAccidentalClick()) clicked = {};
    dragged = FindAbove<IDragHandler>(event.hit.object);
    Hover(event);
    Tell(pressed, &IPressHandler::OnPress, event);
}

// Many players double-click out of habit. When the first click opens or closes a form, the second must not hit what
// appears in its place, such as a button that buys something. And while a slow frame delays the new picture, no press
// is meant for anything in it, wherever it lies.
bool PointerRouting::IsAccidentalClick() const {
    if (!lastClick || clicked.component == lastClick->target) return false;
    const auto waited = Time::UnscaledPassed();  // the longest that the press can have been queued
    const auto pause = Time::UnscaledNow() - waited - lastClick->time;
    const bool isUnseen = waited > QuickestHand && pause <= 0s;
    if (isUnseen && lastClick->canvasChanges != GameObject::CanvasChangeCount()) return true;
    return pause < DoubleClickPause && glm::distance(pressPlace, lastClick->place) < DoubleClickReach * Screen::Scale();
}

void PointerRouting::Move(glm::vec2 position) {
    const auto event = Describe(position);
    if (isHeld && !isDragging && dragged && glm::distance(position, pressPlace) >= DragThreshold * Screen::Scale()) {
        BeginDrag(event);
    }
    if (isDragging && dragged.Works()) Tell(WithOthers(dragged), &IDragHandler::OnDrag, event);
    Hover(event);
}

void PointerRouting::BeginDrag(const PointerEvent& event) {
    if (!dragged.Works()) {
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
    Tell(dragged, &IDragHandler::OnDragBegin, event);
}

void PointerRouting::Release(glm::vec2 position) {
    if (!isHeld) return;
    const auto event = Describe(position);
    isHeld = false;
    const auto click = std::exchange(clicked, {});
    EndPress(event);
    EndDrag(event);
    if (click.Works() && click == FindAbove<IClickHandler>(event.hit.object)) {
        lastClick = {
            .target = click.component,
            .place = position,
            .time = Time::UnscaledNow(),
            .canvasChanges = GameObject::CanvasChangeCount()};
        Tell(WithOthers(click), &IClickHandler::OnClick, event);
    }
    Hover(Describe(position));
}

void PointerRouting::Turn(glm::vec2 position, glm::vec2 steps) {
    auto event = Describe(position);
    event.wheel = steps;
    Tell(WithOthers(FindAbove<IWheelHandler>(event.hit.object)), &IWheelHandler::OnWheel, event);
}

void PointerRouting::EndPress(const PointerEvent& event) {
    Tell(std::exchange(pressed, {}), &IPressHandler::OnRelease, event);
}

void PointerRouting::EndDrag(const PointerEvent& event) {
    const auto target = std::exchange(dragged, {});
    if (std::exchange(isDragging, false)) Tell(target, &IDragHandler::OnDragEnd, event);
}

// During a press only the pressed component can be hovered, so that others don't light up on the way.
void PointerRouting::Hover(const PointerEvent& event) {
    auto next = FindAbove<IHoverHandler>(event.hit.object);
    if (isHeld && next.component != pressed.component) next = {};
    if (next == hovered) return;
    next = WithOthers(next);
    const auto last = std::exchange(hovered, next);
    Tell(last, &IHoverHandler::OnHoverEnd, event);
    Tell(next, &IHoverHandler::OnHoverBegin, event);
}

void PointerRouting::LeaveHover() {
    if (hovered) Hover(Describe(place, true));
}

void PointerRouting::RefreshHover() { Hover(Describe(place)); }

void PointerRouting::CancelOrphanedPresses() {
    if (clicked && !clicked.Works()) clicked = {};
    if (pressed && !pressed.Works()) EndPress(Describe(place, true));
    if (dragged && !dragged.Works()) EndDrag(Describe(place, true));
    if (hovered && !hovered.Works()) {
        Tell(std::exchange(hovered, {}), &IHoverHandler::OnHoverEnd, Describe(place, true));
    }
}

void PointerRouting::LetGo() {
    isHeld = false;
    clicked = {};
    const auto event = Describe(place, true);
    EndPress(event);
    EndDrag(event);
}

}  // namespace Engine
