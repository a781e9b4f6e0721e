#include "engine/canvas/Button.h"

namespace Engine {

void Button::Click() {
    if (IsActiveAndEnabled() && IsInteractable()) clicked();
}

}  // namespace Engine
