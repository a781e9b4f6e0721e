#pragma once

#include "engine/frame/Time.h"
#include "engine/input/PointerHandlers.h"

#include <cstdint>
#include <optional>
#include <vector>

#include <glm/vec2.hpp>

namespace Engine {

/// A component with one of its handler interfaces.
template <class Interface>
struct HandlerOf {
    Ref<Component> component;
    Interface* handler = nullptr;
    /// Other handlers on the same object that were notified of the beginning and so must be notified of the end.
    std::vector<HandlerOf> others;

    /// Whether the component still exists, is active and wasn't destroyed in this frame.
    bool IsUsable() const;
    bool operator==(const HandlerOf& other) const { return component == other.component; }
    explicit operator bool() const { return static_cast<bool>(component); }
};

/// Dispatches pointer events to the handlers of scene objects.
class PointerRouting {
public:
    void Press(glm::vec2 position);
    void Move(glm::vec2 position);
    void Release(glm::vec2 position);
    void TurnWheel(glm::vec2 position, glm::vec2 steps);
    /// Ends the hover, since an input layer in front of the scene has the pointer.
    void LeaveHover();
    /// Updates the hover, since objects may have moved under a resting pointer.
    void RefreshHover();

    /// Cancels press, drag and hover if their handler was switched off or destroyed.
    void CancelOrphanedPresses();
    void CancelAll();

private:
    /// A click that was dispatched.
    struct Click {
        Ref<Component> target;
        glm::vec2 position{0};
        Time::Duration time{};
        std::uint32_t canvasChanges = 0;  ///< `GameObject::CanvasChangeCount()` just before it
    };

    PointerEvent MakeEvent(glm::vec2 position, bool isCancelled = false);
    /// Whether the new press must not become a click: it is the second half of a double click on another handler, or
    /// was made before the player could see what the last click changed.
    bool IsAccidentalClick() const;
    void BeginDrag(const PointerEvent& event);
    void EndPress(const PointerEvent& event);
    void EndDrag(const PointerEvent& event);
    void UpdateHover(const PointerEvent& event);

    glm::vec2 lastPosition{0};
    glm::vec2 pressPosition{0};
    bool isHeld = false;
    bool isDragging = false;
    HandlerOf<IPressHandler> pressed;
    HandlerOf<IClickHandler> clicked;
    HandlerOf<IDragHandler> dragged;
    HandlerOf<IHoverHandler> hovered;
    std::optional<Click> lastClick;
};

/// Returns the first object hit at this point: canvases from front to back, then the world.
PointerHit FindUnderPointer(glm::vec2 screenPoint);

}  // namespace Engine
