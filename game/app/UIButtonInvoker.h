#pragma once

#include "engine/canvas/Button.h"
#include "engine/objects/Ref.h"

#include <string>

namespace UI {

/// Clicks a button on the player's behalf, as the back key does. Keeps the button's name for the log.
class UIButtonInvoker {
public:
    explicit UIButtonInvoker(Engine::Ref<Engine::Button> button);

    /// Does nothing while the button is hidden or not interactable.
    void SafeInvokeOnClick() const;

private:
    Engine::Ref<Engine::Button> targetButton;
    std::string buttonName;
};

}  // namespace UI
