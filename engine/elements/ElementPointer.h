#pragma once

#include "engine/elements/ElementEvents.h"
#include "engine/frame/Time.h"

#include <vector>

#include <glm/vec2.hpp>

namespace Engine {

/// Brings the pointer to a panel's elements. Places are in the panel's units. What it does tells whether it met one.
class ElementPointer {
public:
    explicit ElementPointer(Element& root) : root(&root) {}

    bool Move(glm::vec2 to);
    bool Press(glm::vec2 at, PointerButton button, Modifiers modifiers);
    bool Release(glm::vec2 at, PointerButton button);
    bool Turn(glm::vec2 at, glm::vec2 notches);
    /// It belongs to somebody else: a press ends without a click.
    void Lose();
    /// Things may have moved under a pointer that rests.
    void Refresh();

    void Hold(Element& element);
    void LetGo() { holder = {}; }
    const Ref<Element>& Holder() const { return holder; }
    /// It is no longer there to be pressed.
    void Forget(Element& element);

    Ref<Element> FindAt(glm::vec2 point) const;

private:
    template <class Event>
    Event Describe(Event event = {}) const;
    /// The innermost element under it, if any.
    Ref<Element> Met() const { return hovered.empty() ? Ref<Element>() : hovered.front(); }
    void Go(glm::vec2 to);
    void Hover(Element* innermost);
    void Leave(const Ref<Element>& element);

    Ref<Element> root;
    glm::vec2 place{-1};
    glm::vec2 delta{0};
    bool isInside = false;              // over the panel, and nobody in front has it
    bool isOthers = false;              // was pressed where no element is: the game has it up to the release
    std::vector<Ref<Element>> hovered;  // from the innermost to the root
    Ref<Element> holder;

    bool isDown = false;
    bool isDragged = false;
    Ref<Element> pressed;
    glm::vec2 pressPlace{0};
    Time::Point pressTime{-1};
    int clicks = 0;
};

}  // namespace Engine
