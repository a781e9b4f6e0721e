#include "engine/canvas/Selectable.h"

#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/FindActiveComponent.h"

#include <utility>

namespace Engine {

bool Selectable::IsInteractable() const {
    if (!interactable) return false;
    for (const GameObject* object = &GetGameObject(); object; object = object->Parent()) {
        const auto* group = FindActiveComponent<CanvasGroup>(*object);
        if (!group) continue;
        if (!group->IsInteractable()) return false;
        if (group->IgnoresParentGroups()) break;
    }
    return true;
}

void Selectable::OnPress(const PointerEvent&) { isPressed = true; }
void Selectable::OnRelease(const PointerEvent&) { isPressed = false; }
void Selectable::OnHoverBegin(const PointerEvent&) { isHovered = true; }
void Selectable::OnHoverEnd(const PointerEvent&) { isHovered = false; }

// Groups above change without notice, so the state is checked in every frame.
void Selectable::OnLateUpdate() {
    const auto look = !IsInteractable()        ? Look::Disabled
                      : isPressed && isHovered ? Look::Pressed
                      : isHovered              ? Look::Hovered
                                               : Look::Normal;
    Show(look);
}

void Selectable::OnCreated() {
    if (!face) face = GetComponent<Image>();
}

void Selectable::OnDisabled() {
    isPressed = isHovered = false;
    Show(Look::Normal);
}

void Selectable::Show(Look look) {
    const auto before = std::exchange(shown, look);
    if (before == look) return;
    const int sinks = (look == Look::Pressed) - (before == Look::Pressed);
    if (content && sinks != 0) {
        content->SetAnchoredPosition(content->AnchoredPosition() - glm::vec2(0, sink * static_cast<float>(sinks)));
    }
    if (!face) return;
    constexpr float Light = 0.06f;
    face->SetLight(look == Look::Hovered ? Light : 0);
    // Other code may have set another picture meanwhile; that one stays.
    const auto spriteFor = [&](Look state) {
        return state == Look::Pressed    ? pressedSprite
               : state == Look::Disabled ? disabledSprite
                                         : OptionalRef<Sprite>();
    };
    if (const auto own = spriteFor(before); !own || face->GetSprite() != own) usualSprite = face->GetSprite();
    const auto next = spriteFor(look);
    face->SetSprite(next ? next : usualSprite);
}

}  // namespace Engine
