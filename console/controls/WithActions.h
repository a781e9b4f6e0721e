#pragma once

#include "console/controls/VisualControl.h"

namespace Orvex::PipkinConsole {

/// Mixin for controls with a row of actions, such as buttons. The row takes up no room while it is empty.
class WithActions {
public:
    void AddAction(Engine::Own<VisualControl> action) {
        actionsContainer->AddControl(std::move(action));
        actionsContainer->SetDisplay(true);
    }
    void RemoveAction(VisualControl& action) {
        actionsContainer->RemoveControl(action);
        actionsContainer->SetDisplay(!actionsContainer->Children().empty());
    }

protected:
    Engine::Ref<VisualControl> actionsContainer;
};

}  // namespace Orvex::PipkinConsole
