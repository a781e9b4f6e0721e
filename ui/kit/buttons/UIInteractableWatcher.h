#pragma once

#include "engine/canvas/Selectable.h"
#include "engine/objects/Signal.h"

namespace UI::ButtonHelpers {

/// Tells the helpers on the same object whether a button is interactable, once at the start and at every change.
class UIInteractableWatcher final : public Engine::Component {
public:
    Engine::Signal<bool> InteractableChanged;
    /// Valid from the first late update on.
    bool IsInteractable() const { return isInteractable; }

protected:
    void OnCreated() override;
    void OnLateUpdate() override;

private:
    Engine::OptionalRef<Engine::Selectable> target;  // if unset: the one on its own object

    bool isInteractable = false;
    bool updatedOnce = false;

    BOOST_DESCRIBE_CLASS(UIInteractableWatcher, (Engine::Component), (), (), (target))
};

}  // namespace UI::ButtonHelpers
