#include "console/controls/InteractableControl.h"

namespace Orvex::PipkinConsole {

InteractableControl::InteractableControl() {
    AddToClassList("interactable-control");
    SetInteractable(true);
    RootVisualElement().On<ControlClickEvent>([this](auto&) { clicked(); });
}

Engine::Subscription InteractableControl::SubscribeClicked(
    std::function<void()> handler, void (InteractableControl::*setter)(bool)) {
    auto subscription = SubscribeClicked(std::move(handler));
    (this->*setter)(true);
    return Engine::Subscription([subscription, setter, control = Engine::Ref<InteractableControl>(this)]() mutable {
        subscription.Dispose();
        if (control) ((*control).*setter)(!control->clicked.IsEmpty());
    });
}

void InteractableControl::SetInteractable(bool value) {
    if (value == Interactable()) return;
    if (value) {
        manipulator = std::make_unique<ControlManipulator>(RootVisualElement());
        SetInteractionTarget(interactionTarget.Get());
    } else {
        manipulator.reset();
    }
    RootVisualElement().SetTakesPointer(value);
    EnableInClassList("interactable", value);
}

void InteractableControl::SetInteractionTarget(VisualControl* control) {
    interactionTarget = control;
    if (!manipulator) return;
    manipulator->SetInteractionTarget(control ? &control->RootVisualElement() : nullptr);
}

}  // namespace Orvex::PipkinConsole
