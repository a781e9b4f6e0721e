#include "framework/time/LiveOpsConfig.h"

#include "engine/frame/Log.h"

namespace Orvex::HorlanLoop::LiveOps {

void LiveOpsTrigger::ActivateInternal() {
    Engine::Log::Guard([this] { Setup(); });
}

}  // namespace Orvex::HorlanLoop::LiveOps
