#include "framework/time/LiveOpsConfig.h"

#include "framework/core/Trace.h"

#include <exception>

namespace Orvex::HorlanLoop::LiveOps {

void LiveOpsTrigger::ActivateInternal() {
    try {
        Setup();
    } catch (const std::exception& failure) {
        Core::Logging::Trace::LogException(failure);
    }
}

}  // namespace Orvex::HorlanLoop::LiveOps
