#include "engine/canvas/Button.h"

#include "engine/scene/GameObject.h"

namespace Engine {

void Button::Click() {
    if (IsActiveAndEnabled() && IsInteractable() && !GetGameObject().IsCondemned()) clicked();
}

}  // namespace Engine
