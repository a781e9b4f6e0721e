#pragma once

#include "engine/frame/Time.h"
#include "engine/input/PointerHandlers.h"

#include <cstdint>
#include <optional>
#include <vector>

#include <glm/vec2.hpp>

namespace Engine {

/// A component by one of its handler interfaces.
template <class Interface>
struct HandlerOf {
    Ref<Component> component;
    Interface* handler = nullptr;
    /// Whatever else on its object heard the beginning, and so hears the end.
    std::vector<HandlerOf> others;

    /// Still there, switched on and not destroyed in this frame.
    bool Works() const;
    bool operator==(const HandlerOf& other) const { return component == other.component; }
    explicit operator bool() const { return static_cast<bool>(component); }
};

/// Brings pointer events to scene objects.
class PointerRouting {
public:
    void Press(glm::vec2 position);
    void Move(glm::vec2 position);
    void Release(glm::vec2 position);
    void Turn(glm::vec2 position, glm::vec2 steps);
    /// A layer has the pointer: nothing here lies under it.
    void LeaveHover();
    /// Things may have moved under a pointer that rests.
    void RefreshHover();

    /// Ends the press and the drag of whoever was switched off or destroyed.
    void EndLost();
    void LetGo();

private:
    /// A click that has been told.
    struct Click {
        Ref<Component> target;
        glm::vec2 place{0};
        Time::Point time{};
        std::uint32_t canvasChanges = 0;  ///< until then
    };

    PointerEvent Describe(glm::vec2 position, bool isCancelled = false);
    /// Whether the press that begins is the rest of a double click whose first half went to somebody else, or was made
    /// before what the last click brought up could be seen.
    bool IsMeantForAnother() const;
    void BeginDrag(const PointerEvent& event);
    void EndPress(const PointerEvent& event);
    void EndDrag(const PointerEvent& event);
    void Hover(const PointerEvent& event);

    glm::vec2 place{0};
    glm::vec2 pressPlace{0};
    bool isHeld = false;
    bool isDragging = false;
    HandlerOf<IPressHandler> pressed;
    HandlerOf<IClickHandler> clicked;
    HandlerOf<IDragHandler> dragged;
    HandlerOf<IHoverHandler> hovered;
    std::optional<Click> lastClick;
};

/// What the pointer meets there: canvases from the front to the back, then the world.
PointerHit FindUnderPointer(glm::vec2 screenPoint);

}  // namespace Engine
