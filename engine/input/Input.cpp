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

template <class... Kinds>
struct Match : Kinds... {
    using Kinds::operator()...;
};

struct State {
    std::vector<InputEvent> posted, handedOut;
    std::vector<Layer> layers;
    Ref<IInputLayer> holder;  // consumed the primary button's press; gets all pointer events up to its release
    PointerRouting routing;
    Ref<Component> focused;
    IFocusHandler* focusHandler = nullptr;

    glm::vec2 pointer{-1};  // outside the screen until it first moves
    bool isDown = false, wasPressed = false;
    std::bitset<128> keys, pressedKeys;
    bool underLayer = true;
};

State& Current() {
    static auto& state = *new State;
    return state;
}

bool Take(const Ref<IInputLayer>& layer, const InputEvent& event) {
    bool taken = false;
    if (layer) Log::Guard([&] { taken = layer->TakeInput(event); });
    return taken;
}

bool IsPointers(const InputEvent& event) {
    return !std::holds_alternative<KeyPressed>(event) && !std::holds_alternative<KeyReleased>(event) &&
           !std::holds_alternative<TextTyped>(event);
}

template <class Event>
bool IsPrimary(const InputEvent& event) {
    const auto* one = std::get_if<Event>(&event);
    return one && one->button == PointerButton::Primary;
}

/// Offers the event to the layers in front of the scene. Returns true if one consumed it.
bool TakenInFront(const InputEvent& event) {
    auto& state = Current();
    if (state.holder && IsPointers(event)) {
        const auto holder = state.holder;
        if (IsPrimary<PointerReleased>(event)) state.holder = {};
        Take(holder, event);
        return true;
    }
    for (const auto& [layer, order] : std::vector(state.layers)) {
        if (!Take(layer, event)) continue;
        if (IsPrimary<PointerPressed>(event)) state.holder = layer;
        return true;
    }
    return false;
}

void NotePointer(const InputEvent& event) {
    auto& state = Current();
    std::visit(
        Match{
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

void GiveKey(const KeyPressed& key) {
    auto& state = Current();
    bool taken = false;
    if (state.focused) Log::Guard([&] { taken = state.focusHandler->OnKey(key); });
    if (taken) return;
    state.keys.set(static_cast<std::size_t>(key.key));
    if (!key.isRepeated) state.pressedKeys.set(static_cast<std::size_t>(key.key));
}

void GiveToScene(const InputEvent& event) {
    auto& state = Current();
    std::visit(
        Match{
            [&](const PointerMoved& move) { state.routing.Move(move.position); },
            [&](const PointerPressed& press) {
                if (press.button == PointerButton::Primary) state.routing.Press(press.position);
            },
            [&](const PointerReleased& release) {
                if (release.button == PointerButton::Primary) state.routing.Release(release.position);
            },
            [&](const WheelTurned& wheel) { state.routing.Turn(wheel.position, wheel.steps); },
            [&](const KeyPressed& key) { GiveKey(key); },
            [](const KeyReleased&) {},
            [&](const TextTyped& typed) {
                if (state.focused) Log::Guard([&] { state.focusHandler->OnText(typed.text); });
            },
        },
        event);
}

void HandOutOne(const InputEvent& event) {
    auto& state = Current();
    NotePointer(event);
    if (const auto* key = std::get_if<KeyReleased>(&event)) state.keys.reset(static_cast<std::size_t>(key->key));
    const bool taken = TakenInFront(event);
    if (IsPointers(event)) state.underLayer = taken;
    if (!taken) GiveToScene(event);
}

}  // namespace

namespace Input {

void Post(InputEvent event) { Current().posted.push_back(std::move(event)); }

void AddLayer(Ref<IInputLayer> layer, int order) {
    auto& layers = Current().layers;
    std::erase_if(layers, [&](const Layer& other) { return !other.layer || other.layer == layer; });
    const auto place = std::ranges::find_if(layers, [&](const Layer& other) { return other.order <= order; });
    layers.insert(place, {layer, order});
}

glm::vec2 PointerPosition() { return Current().pointer; }
bool IsPointerDown() { return Current().isDown; }
bool WasPointerPressed() { return Current().wasPressed; }
bool IsPointerTaken() { return Current().underLayer; }
bool IsKeyDown(KeyCode key) { return Current().keys.test(static_cast<std::size_t>(key)); }
bool WasKeyPressed(KeyCode key) { return Current().pressedKeys.test(static_cast<std::size_t>(key)); }

void DispatchEvents() {
    auto& state = Current();
    state.wasPressed = false;
    state.pressedKeys.reset();
    std::swap(state.posted, state.handedOut);  // events posted by handlers wait for the next frame
    for (const auto& event : state.handedOut) Log::Guard([&] { HandOutOne(event); });
    state.handedOut.clear();
    if (state.underLayer) {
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

void ReleaseAll() {
    auto& state = Current();
    state.isDown = false;
    state.keys.reset();
    state.routing.LetGo();
    if (state.holder) Take(std::exchange(state.holder, {}), PointerReleased{.position = state.pointer, .isLost = true});
}

void Reset() { Current() = State(); }

}  // namespace Input

namespace Focus {

void Set(Ref<Component> component) {
    auto& state = Current();
    auto* handler = dynamic_cast<IFocusHandler*>(component.Get());
    if (!handler) component = {};
    if (state.focused == component) return;
    const auto last = std::exchange(state.focused, component);
    auto* lastHandler = std::exchange(state.focusHandler, handler);
    if (last) Log::Guard([&] { lastHandler->OnFocusEnd(); });
    if (state.focused && state.focused == component) Log::Guard([&] { state.focusHandler->OnFocusBegin(); });
}

Ref<Component> Get() { return Current().focused; }

}  // namespace Focus

}  // namespace Engine
