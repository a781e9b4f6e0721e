/*
 * Collects input events and hands them out once per frame. `Post` only queues; `DispatchEvents`
 * takes each event in turn, updates the pointer and key state, offers it to the layers from the
 * highest order down and, if none consumes it, passes it to the scene: pointer events to
 * `PointerRouting`, keys and text to the focused component. `Focus` works on the same state object
 * as `Input`, so that resetting it resets both.
 */
#include "engine/input/Input.h"

#include "engine/frame/Log.h"
#include "engine/input/Focus.h"
#include "engine/input/PointerRouting.h"

#include <algorithm>
#include <bitset>
#include <utility>
#include <vector>

namespace Engine {
namespace {

struct Layer {
    Ref<IInputLayer> layer;
    int order;
};

// Joins several lambdas into one visitor, so that `std::visit` picks the overload for the event's
// type.
template <class... Visitors>
struct Overloaded : Visitors... {
    using Visitors::operator()...;
};

struct State {
    std::vector<InputEvent> posted, dispatching;
    std::vector<Layer> layers;
    Ref<IInputLayer> capturingLayer;  // consumed the primary button's press; gets all pointer events up to its release
    PointerRouting routing;
    Ref<Component> focused;
    // The same component as `focused`, seen through its interface. It doesn't notice when the
    // component is destroyed, so check `focused` before using it.
    IFocusHandler* focusHandler = nullptr;

    glm::vec2 pointer{-1};  // outside the screen until it first moves
    // `wasPressed` stays set until the next dispatch, so a press and release within one frame are
    // still noticed.
    bool isDown = false, wasPressed = false;
    // Indexed by `KeyCode`, whose last value, `F12`, is 63. Codes must stay below 128, or the
    // bitset throws.
    std::bitset<128> keys, pressedKeys;
    // Starts as true, so nothing is hovered before the first pointer event.
    bool pointerConsumed = true;
};

State& Current() {
    static auto& state = *new State;
    return state;
}

bool OfferTo(const Ref<IInputLayer>& layer, const InputEvent& event) {
    bool consumed = false;
    if (layer) Log::Guard([&] { consumed = layer->HandleInput(event); });
    return consumed;
}

bool IsPointerEvent(const InputEvent& event) {
    return !std::holds_alternative<KeyPressed>(event) && !std::holds_alternative<KeyReleased>(event) &&
           !std::holds_alternative<TextTyped>(event);
}

template <class Event>
bool IsPrimary(const InputEvent& event) {
    const auto* match = std::get_if<Event>(&event);
    return match && match->button == PointerButton::Primary;
}

/// Offers the event to the layers in front of the scene. Returns true if one consumed it.
bool OfferToLayers(const InputEvent& event) {
    auto& state = Current();
    if (state.capturingLayer && IsPointerEvent(event)) {
        // Keeps the layer for this last event, as the release ends the capture before it is
        // delivered. The result is true whatever the layer answers, so the scene gets no release
        // for a press it never saw.
        const auto capturingLayer = state.capturingLayer;
        if (IsPrimary<PointerReleased>(event)) state.capturingLayer = {};
        OfferTo(capturingLayer, event);
        return true;
    }
    // Iterates over a copy, because a handler may call `AddLayer` and change the list.
    for (const auto& [layer, order] : std::vector(state.layers)) {
        if (!OfferTo(layer, event)) continue;
        if (IsPrimary<PointerPressed>(event)) state.capturingLayer = layer;
        return true;
    }
    return false;
}

void UpdatePointer(const InputEvent& event) {
    auto& state = Current();
    std::visit(
        Overloaded{
            [&](const PointerMoved& move) { state.pointer = move.position; },
            [&](const PointerPressed& press) {
                state.pointer = press.position;
                if (IsPrimary<PointerPressed>(event)) state.isDown = state.wasPressed = true;
            },
            [&](const PointerReleased& release) {
                state.pointer = release.position;
                if (IsPrimary<PointerReleased>(event)) state.isDown = false;
            },
            [](const auto&) {},
        },
        event);
}

// The focused component comes first, and a key it consumes never counts as down or pressed.
// Repeats of a held key keep it down but don't count as a new press.
void DispatchKey(const KeyPressed& key) {
    auto& state = Current();
    bool consumed = false;
    if (state.focused) Log::Guard([&] { consumed = state.focusHandler->OnKey(key); });
    if (consumed) return;
    state.keys.set(static_cast<std::size_t>(key.key));
    if (!key.isRepeated) state.pressedKeys.set(static_cast<std::size_t>(key.key));
}

void DispatchToScene(const InputEvent& event) {
    auto& state = Current();
    std::visit(
        Overloaded{
            [&](const PointerMoved& move) { state.routing.Move(move.position); },
            [&](const PointerPressed& press) {
                if (press.button == PointerButton::Primary) state.routing.Press(press.position);
            },
            [&](const PointerReleased& release) {
                if (release.button == PointerButton::Primary) state.routing.Release(release.position);
            },
            [&](const WheelTurned& wheel) { state.routing.TurnWheel(wheel.position, wheel.steps); },
            [&](const KeyPressed& key) { DispatchKey(key); },
            [](const KeyReleased&) {},
            [&](const TextTyped& typed) {
                if (state.focused) Log::Guard([&] { state.focusHandler->OnText(typed.text); });
            },
        },
        event);
}

void Dispatch(const InputEvent& event) {
    auto& state = Current();
    // Pointer state and key releases are applied before any layer sees the event. Otherwise a
    // layer that consumes a key's release would leave the key down.
    UpdatePointer(event);
    if (const auto* key = std::get_if<KeyReleased>(&event)) state.keys.reset(static_cast<std::size_t>(key->key));
    const bool consumed = OfferToLayers(event);
    // Keys and text leave this as the last pointer event set it.
    if (IsPointerEvent(event)) state.pointerConsumed = consumed;
    if (!consumed) DispatchToScene(event);
}

}  // namespace

namespace Input {

void Post(InputEvent event) { Current().posted.push_back(std::move(event)); }

void AddLayer(Ref<IInputLayer> layer, int order) {
    auto& layers = Current().layers;
    // Adding a layer again moves it instead of listing it twice; layers that are gone are dropped
    // on the way.
    std::erase_if(layers, [&](const Layer& other) { return !other.layer || other.layer == layer; });
    // Keeps the list in descending order, with the newest first among equals: adding 5 to 10, 5, 0
    // puts it before the old 5.
    const auto position = std::ranges::find_if(layers, [&](const Layer& other) { return other.order <= order; });
    layers.insert(position, {layer, order});
}

glm::vec2 PointerPosition() { return Current().pointer; }
bool IsPointerDown() { return Current().isDown; }
bool WasPointerPressed() { return Current().wasPressed; }
bool IsPointerConsumed() { return Current().pointerConsumed; }
bool IsKeyDown(KeyCode key) { return Current().keys.test(static_cast<std::size_t>(key)); }
bool WasKeyPressed(KeyCode key) { return Current().pressedKeys.test(static_cast<std::size_t>(key)); }

void DispatchEvents() {
    auto& state = Current();
    state.wasPressed = false;
    state.pressedKeys.reset();
    std::swap(state.posted, state.dispatching);  // events posted by handlers wait for the next frame
    for (const auto& event : state.dispatching) Log::Guard([&] { Dispatch(event); });
    state.dispatching.clear();
    // Runs even without new events, since objects can move under a resting pointer.
    if (state.pointerConsumed) {
        state.routing.LeaveHover();
    } else {
        state.routing.RefreshHover();
    }
}

void CancelOrphanedPresses() {
    auto& state = Current();
    state.routing.CancelOrphanedPresses();
    if (state.focused && !state.focused->IsActiveAndEnabled()) Focus::Set({});
}

// The capturing layer gets a release marked as lost, directly and not through the queue, so it can
// end what the press began.
void ReleaseAll() {
    auto& state = Current();
    state.isDown = false;
    state.keys.reset();
    state.routing.CancelAll();
    if (state.capturingLayer)
        OfferTo(std::exchange(state.capturingLayer, {}), PointerReleased{.position = state.pointer, .isLost = true});
}

// Also drops queued events, layers and the focus, without calling `OnFocusEnd`. Layers have to be
// added again.
void Reset() { Current() = State(); }

}  // namespace Input

namespace Focus {

void Set(Ref<Component> component) {
    auto& state = Current();
    auto* handler = dynamic_cast<IFocusHandler*>(component.Get());
    if (!handler) component = {};
    if (state.focused == component) return;
    // Both fields change before any callback runs, so the handlers already see the new focus.
    const auto last = std::exchange(state.focused, component);
    auto* lastHandler = std::exchange(state.focusHandler, handler);
    if (last) Log::Guard([&] { lastHandler->OnFocusEnd(); });
    // `OnFocusEnd` may have moved the focus again; that inner call has then notified its own
    // component, and this one must not begin.
    if (state.focused && state.focused == component) Log::Guard([&] { state.focusHandler->OnFocusBegin(); });
}

Ref<Component> Get() { return Current().focused; }

}  // namespace Focus

}  // namespace Engine
