#pragma once

#include "console/controls/ControlManipulator.h"
#include "console/controls/VisualControl.h"

#include <functional>
#include <memory>

namespace Orvex::PipkinConsole {

/// Base of all clickable controls.
class InteractableControl : public VisualControl {
public:
    InteractableControl();

    Engine::Subscription SubscribeClicked(std::function<void()> handler) {
        return clicked.Subscribe(std::move(handler));
    }
    /// Also calls one of the control's setters: with true now, and on disposal with whether any subscriber is left.
    Engine::Subscription SubscribeClicked(std::function<void()> handler, void (InteractableControl::*setter)(bool));

    /// While off, the pointer passes through the control. On by default.
    bool Interactable() const { return manipulator != nullptr; }
    void SetInteractable(bool value);

    /// The control that gets this control's clicks; null for the control itself.
    VisualControl* InteractionTarget() const { return interactionTarget.Get(); }
    void SetInteractionTarget(VisualControl* control);

private:
    Engine::Signal<> clicked;
    std::unique_ptr<ControlManipulator> manipulator;
    Engine::Ref<VisualControl> interactionTarget;
};

}  // namespace Orvex::PipkinConsole
