#include "game/app/loaders/ContextLoader.h"

#include "engine/motion/Tweens.h"

#include <algorithm>
#include <utility>

namespace Contexts::Kernel::Loaders {

using Engine::Tween;

Engine::Task<> ContextLoader::ShowAsync() {
    Tween::Kill(tweenTarget);
    HideFailure();
    GetGameObject().SetActive(true);
    canvasGroup->SetAlpha(1);
    shownAt = Engine::Time::UnscaledNow();
    return {};
}

Engine::Task<> ContextLoader::HideAsync() {
    Tween::Kill(tweenTarget);
    const auto now = Engine::Time::UnscaledNow();
    const auto elapsed = static_cast<float>(Engine::Time::Seconds(now - std::exchange(shownAt, {}).value_or(now)));
    return Engine::Tweens::Alpha(canvasGroup, 0, FadeSeconds)
        .SetDelay(std::max(0.0f, MinSeconds - elapsed))
        .SetUnscaled()  // a tutorial may have stopped the game's time
        .SetKey(tweenTarget)
        .OnComplete([this] { GetGameObject().SetActive(false); })
        .Ended();
}

}  // namespace Contexts::Kernel::Loaders
