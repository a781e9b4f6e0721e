#pragma once

#include "engine/elements/Element.h"

#include <array>

namespace Orvex::PipkinConsole {

/// Goes to the element that is to handle a click, and to nobody else.
struct ControlClickEvent : Engine::ElementEvent {};

/// While one exists, no control takes a press or gives a click: pages and popups are on their way.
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

/// Turns a press and release of the primary button on an element into one click. The element has the class "normal"
/// meanwhile, and "pressed" from the press to its end.
class ControlManipulator {
public:
    explicit ControlManipulator(Engine::Element& target);
    ~ControlManipulator();
    ControlManipulator(const ControlManipulator&) = delete;
    ControlManipulator& operator=(const ControlManipulator&) = delete;

    /// Who gets the clicks instead; null for the element itself.
    void SetInteractionTarget(Engine::Ref<Engine::Element> element) { interactionTarget = element; }

private:
    void PointerDownHandler(Engine::PointerDownEvent& event);
    void PointerUpHandler(Engine::PointerUpEvent& event);
    /// False when there was no press.
    bool Complete(Engine::ElementEvent& event);

    Engine::Ref<Engine::Element> target;
    Engine::Ref<Engine::Element> interactionTarget;
    bool isActive = false;
    std::array<Engine::Subscription, 3> subscriptions;
};

}  // namespace Orvex::PipkinConsole
