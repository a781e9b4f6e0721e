#pragma once

#include "engine/elements/ElementEvents.h"
#include "engine/frame/Time.h"

#include <vector>

#include <glm/vec2.hpp>

namespace Engine {

/// Dispatches pointer input to a panel's elements. Positions are in the panel's units. `Move`, `Press`, `Release` and
/// `TurnWheel` return whether an element got the event.
class ElementPointer {
public:
    explicit ElementPointer(Element& root) : root(&root) {}

    bool Move(glm::vec2 to);
    bool Press(glm::vec2 at, PointerButton button, Modifiers modifiers);
    bool Release(glm::vec2 at, PointerButton button);
    bool TurnWheel(glm::vec2 at, glm::vec2 notches);
    /// Something else has captured the pointer: a press in progress ends without a click.
    void Cancel();
    /// Repeats the hit test, as elements may have moved under a resting pointer.
    void Refresh();

    void Capture(Element& element);
    void ReleaseCapture() { captureTarget = {}; }
    const Ref<Element>& CaptureTarget() const { return captureTarget; }
    /// Drops an element that is leaving the panel.
    void Forget(Element& element);

    Ref<Element> FindAt(glm::vec2 point) const;

private:
    template <class Event>
    Event MakeEvent(Event event = {}) const;
    /// The innermost element under the pointer, if any.
    Ref<Element> HoveredElement() const { return hovered.empty() ? Ref<Element>() : hovered.front(); }
    void MoveTo(glm::vec2 to);
    void SetHovered(Element* innermost);
    void SendLeave(const Ref<Element>& element);

    Ref<Element> root;
    glm::vec2 position{-1};
    glm::vec2 delta{0};
    bool isInside = false;              // over the panel, and not captured by something else
    bool isPressedOutside = false;      // pressed where no element is: the game keeps it until the release
    std::vector<Ref<Element>> hovered;  // from the innermost element to the root
    Ref<Element> captureTarget;

    bool isDown = false;
    bool isDragged = false;
    Ref<Element> pressed;
    glm::vec2 pressPosition{0};
    Time::Duration pressTime{-1};
    int clicks = 0;
};

}  // namespace Engine
