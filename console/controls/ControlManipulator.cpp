#include "console/controls/ControlManipulator.h"

#include <utility>

namespace Orvex::PipkinConsole {

ControlManipulator::ControlManipulator(Engine::Element& target) : target(&target) {
    target.AddClass("normal");
    subscriptions = {
        target.On<Engine::PointerDownEvent>([this](auto& event) { PointerDownHandler(event); }),
        target.On<Engine::PointerUpEvent>([this](auto& event) { PointerUpHandler(event); }),
        // Also sent when a press is interrupted.
        target.On<Engine::PointerLeaveEvent>([this](auto& event) { Complete(event); }),
    };
}

ControlManipulator::~ControlManipulator() {
    for (auto& subscription : subscriptions) subscription.Dispose();
    if (!target) return;
    if (isActive) target->ReleasePointer();
    target->RemoveClass("pressed");
    target->RemoveClass("normal");
}

void ControlManipulator::PointerDownHandler(Engine::PointerDownEvent& event) {
    if (ClickLock::IsHeld()) return;
    const auto& modifiers = event.modifiers;
    const bool hasModifiers = modifiers.shift || modifiers.control || modifiers.alt;
    if (!isActive && (event.button != Engine::PointerButton::Primary || hasModifiers)) return;
    event.Stop();
    if (std::exchange(isActive, true)) return;
    target->AddClass("pressed");
    target->CapturePointer();
}

void ControlManipulator::PointerUpHandler(Engine::PointerUpEvent& event) {
    if (event.button != Engine::PointerButton::Primary || !Complete(event) || ClickLock::IsHeld()) return;
    // Has to come last: the click may destroy the control, and this manipulator with it.
    ControlClickEvent click;
    (interactionTarget ? interactionTarget : target)->Send(click);
}

bool ControlManipulator::Complete(Engine::ElementEvent& event) {
    if (!std::exchange(isActive, false)) return false;
    target->RemoveClass("pressed");
    target->ReleasePointer();
    event.Stop();
    return true;
}

}  // namespace Orvex::PipkinConsole
