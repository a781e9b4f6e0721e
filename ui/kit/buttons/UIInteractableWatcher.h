#pragma once

#include "engine/canvas/Selectable.h"
#include "engine/objects/Signal.h"

namespace UI::ButtonHelpers {

/// Tells the helpers beside it whether a button can be operated, once in the beginning and whenever that changes.
class UIInteractableWatcher final : public Engine::Component {
public:
    Engine::Signal<bool> InteractableChanged;
    /// Right from the first late update on.
    bool IsInteractable() const { return isInteractable; }

protected:
    void OnCreated() override;
    void OnLateUpdate() override;

private:
    Engine::OptionalRef<Engine::Selectable> target;  // the one on its own object when unset

    bool isInteractable = false;
    bool updatedOnce = false;

    BOOST_DESCRIBE_CLASS(UIInteractableWatcher, (Engine::Component), (), (), (target))
};

}  // namespace UI::ButtonHelpers
