#include "game/shared/TaskUtility.h"

#include "engine/frame/Time.h"
#include "framework/core/Exceptions.h"

#include <cmath>

Engine::Task<> TaskUtility::DelayWithTimeScale(int milliseconds) {
    if (milliseconds == -1) co_await Engine::Completion<>().GetTask();
    const float scaled = std::trunc(static_cast<float>(milliseconds) / Engine::Time::Scale());
    if (!std::isfinite(scaled) || scaled < 0) {
        throw Orvex::ArgumentOutOfRangeException("A delay must be finite and not negative");
    }
    if (scaled > 0) co_await Engine::RealDelay(scaled);
}
