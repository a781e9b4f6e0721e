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
    const auto state = !IsInteractable()        ? State::Disabled
                       : isPressed && isHovered ? State::Pressed
                       : isHovered              ? State::Hovered
                                                : State::Normal;
    ShowState(state);
}

void Selectable::OnCreated() {
    if (!face) face = GetComponent<Image>();
}

void Selectable::OnDisabled() {
    isPressed = isHovered = false;
    ShowState(State::Normal);
}

void Selectable::ShowState(State state) {
    const auto previous = std::exchange(shownState, state);
    if (previous == state) return;
    const int steps = (state == State::Pressed) - (previous == State::Pressed);
    if (content && steps != 0) {
        content->SetAnchoredPosition(content->AnchoredPosition() - glm::vec2(0, sink * static_cast<float>(steps)));
    }
    if (!face) return;
    constexpr float Light = 0.06f;
    face->SetLight(state == State::Hovered ? Light : 0);
    // Other code may have set another picture meanwhile; that one stays.
    const auto spriteFor = [&](State which) {
        return which == State::Pressed    ? pressedSprite
               : which == State::Disabled ? disabledSprite
                                          : OptionalRef<Sprite>();
    };
    if (const auto previousSprite = spriteFor(previous); !previousSprite || face->GetSprite() != previousSprite)
        normalSprite = face->GetSprite();
    const auto nextSprite = spriteFor(state);
    face->SetSprite(nextSprite ? nextSprite : normalSprite);
}

}  // namespace Engine
