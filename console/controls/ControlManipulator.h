#pragma once

#include "engine/elements/Element.h"

#include <array>

namespace Orvex::PipkinConsole {

/// A click, sent only to the element that handles it.
struct ControlClickEvent : Engine::ElementEvent {};

/// Blocks presses and clicks on all controls while an instance exists, such as during the transitions of pages.
class ClickLock {
public:
    ClickLock() { ++count; }
    ~ClickLock() { --count; }
    ClickLock(const ClickLock&) = delete;
    ClickLock& operator=(const ClickLock&) = delete;

    static bool IsHeld() { return count > 0; }

private:
    static inline int count = 0;
};

/// Turns a press and release of the primary button on an element into one click. The element has the class "normal" as
/// long as the manipulator exists, and "pressed" during a press.
class ControlManipulator {
public:
    explicit ControlManipulator(Engine::Element& target);
    ~ControlManipulator();
    ControlManipulator(const ControlManipulator&) = delete;
    ControlManipulator& operator=(const ControlManipulator&) = delete;

    /// Sets the element that gets the clicks instead; null for the pressed element itself.
    void SetInteractionTarget(Engine::Ref<Engine::Element> element) { interactionTarget = element; }

private:
    void PointerDownHandler(Engine::PointerDownEvent& event);
    void PointerUpHandler(Engine::PointerUpEvent& event);
    /// Ends a press. Returns false if there was none.
    bool Complete(Engine::ElementEvent& event);

    Engine::Ref<Engine::Element> target;
    Engine::Ref<Engine::Element> interactionTarget;
    bool isActive = false;
    std::array<Engine::Subscription, 3> subscriptions;
};

}  // namespace Orvex::PipkinConsole
