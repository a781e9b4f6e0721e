/*
 * Polls a selectable at each late update and signals when its state differs from the last one
 * seen.
 */
#include "ui/kit/buttons/UIInteractableWatcher.h"

#include "engine/scene/GameObject.h"

namespace UI::ButtonHelpers {

void UIInteractableWatcher::OnCreated() {
    if (target) {
        isInteractable = target->IsInteractable();
    } else {
        target = GetComponent<Engine::Selectable>();
    }
}

void UIInteractableWatcher::OnLateUpdate() {
    // `updatedOnce` lets the first signal through even if the state hasn't changed.
    if (!target || (updatedOnce && target->IsInteractable() == isInteractable)) return;
    updatedOnce = true;
    isInteractable = target->IsInteractable();
    InteractableChanged(isInteractable);
}

}  // namespace UI::ButtonHelpers
