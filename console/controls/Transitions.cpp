#include "console/controls/Transitions.h"

#include "console/controls/ControlManipulator.h"
#include "console/shell/PipkinUtility.h"

#include <memory>

namespace Orvex::PipkinConsole {

void ControlTransitionUtility::DisableControlManipulator(Engine::Element& root) {
    const auto lock = std::make_shared<ClickLock>();
    root.After(PipkinUtility::OverlayTransitionDuration, [lock] {});  // released with the timer or its element
}

}  // namespace Orvex::PipkinConsole
