#pragma once

#include "engine/elements/ElementEvents.h"
#include "engine/frame/Time.h"

#include <vector>

#include <glm/vec2.hpp>

namespace Engine {

/// Dispatches pointer input to a panel's elements. Positions are in the panel's units. `Move`, `Press`, `Release` and
/// `Turn` return whether an element got the event.
class ElementPointer {
public:
    explicit ElementPointer(Element& root) : root(&root) {}

    bool Move(glm::vec2 to);
    bool Press(glm::vec2 at, PointerButton button, Modifiers modifiers);
    bool Release(glm::vec2 at, PointerButton button);
    bool Turn(glm::vec2 at, glm::vec2 notches);
    /// Something else has captured the pointer: a press in progress ends without a click.
    void Lose();
    /// Repeats the hit test, as elements may have moved under a resting pointer.
    void Refresh();

    void Hold(Element& element);
    void LetGo() { holder = {}; }
    const Ref<Element>& Holder() const { return holder; }
    /// Drops an element that is leaving the panel.
    void Forget(Element& element);

    Ref<Element> FindAt(glm::vec2 point) const;

private:
    template <class Event>
    Event Describe(Event event = {}) const;
    /// The innermost element under the pointer, if any.
    Ref<Element> Met() const { return hovered.empty() ? Ref<Element>() : hovered.front(); }
    void Go(glm::vec2 to);
    void Hover(Element* innermost);
    void Leave(const Ref<Element>& element);

    Ref<Element> root;
    glm::vec2 place{-1};
    glm::vec2 delta{0};
    bool isInside = false;              // over the panel, and not captured by something else
    bool isPressedOutside = false;      // pressed where no element is: the game keeps it until the release
    std::vector<Ref<Element>> hovered;  // from the innermost element to the root
    Ref<Element> holder;

    bool isDown = false;
    bool isDragged = false;
    Ref<Element> pressed;
    glm::vec2 pressPlace{0};
    Time::Duration pressTime{-1};
    int clicks = 0;
};

}  // namespace Engine
