#include "engine/canvas/Selectable.h"

#include "engine/canvas/CanvasGroup.h"

namespace Engine {

bool Selectable::IsInteractable() const {
    if (!interactable) return false;
    for (const GameObject* object = &GetGameObject(); object; object = object->Parent()) {
        const auto* group = CanvasGroup::On(*object);
        if (group && !group->IsInteractable()) return false;
    }
    return true;
}

void Selectable::OnPress(const PointerEvent&) { isPressed = true; }
void Selectable::OnRelease(const PointerEvent&) { isPressed = false; }
void Selectable::OnHoverBegin(const PointerEvent&) { isHovered = true; }
void Selectable::OnHoverEnd(const PointerEvent&) { isHovered = false; }

// Groups above change without a word, so it looks for itself.
void Selectable::OnLateUpdate() {
    const auto look = !IsInteractable()        ? Look::Disabled
                      : isPressed && isHovered ? Look::Pressed
                      : isHovered              ? Look::Hovered
                                               : Look::Normal;
    if (look == shown) return;
    shown = look;
    Show(look);
}

void Selectable::OnDisabled() {
    isPressed = isHovered = false;
    if (shown != Look::Normal) Show(shown = Look::Normal);
}

void Selectable::Show(Look) {}

}  // namespace Engine
