#pragma once

#include "console/controls/ControlManipulator.h"
#include "console/controls/VisualControl.h"

#include <functional>
#include <memory>

namespace Orvex::PipkinConsole {

/// Base of everything that can be clicked.
class InteractableControl : public VisualControl {
public:
    InteractableControl();

    Engine::Subscription SubscribeClicked(std::function<void()> handler) {
        return clicked.Subscribe(std::move(handler));
    }
    /// Also tells the control by one of its setters whether anybody listens.
    Engine::Subscription SubscribeClicked(std::function<void()> handler, void (InteractableControl::*setter)(bool));

    /// Otherwise the pointer passes through it. On at first.
    bool Interactable() const { return manipulator != nullptr; }
    void SetInteractable(bool value);

    /// Gets this control's clicks as its own; null for the control itself.
    VisualControl* InteractionTarget() const { return interactionTarget.Get(); }
    void SetInteractionTarget(VisualControl* control);

private:
    Engine::Signal<> clicked;
    std::unique_ptr<ControlManipulator> manipulator;
    Engine::Ref<VisualControl> interactionTarget;
};

}  // namespace Orvex::PipkinConsole
