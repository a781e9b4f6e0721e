#include "game/app/loaders/ContextLoader.h"

#include "engine/motion/Tweens.h"

namespace Contexts::Kernel::Loaders {

using Engine::Tween;

Engine::Task<> ContextLoader::ShowAsync() {
    Tween::Kill(tweenTarget);
    HideFailure();
    GetGameObject().SetActive(true);
    canvasGroup->SetAlpha(1);
    return {};
}

Engine::Task<> ContextLoader::HideAsync() {
    Tween::Kill(tweenTarget);
    return Engine::Tweens::Alpha(canvasGroup, 0, FadeSeconds)
        .SetUnscaled()  // a tutorial may have stopped the game's time
        .SetKey(tweenTarget)
        .OnComplete([this] { GetGameObject().SetActive(false); })
        .Ended();
}

}  // namespace Contexts::Kernel::Loaders
