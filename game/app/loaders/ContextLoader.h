#pragma once

#include "engine/canvas/CanvasGroup.h"
#include "engine/frame/Time.h"
#include "engine/motion/TweenKey.h"
#include "framework/kernel/LoaderScreen.h"

#include <optional>

namespace Contexts::Kernel::Loaders {

/// Covers the screen while one context replaces another, then fades out.
class ContextLoader final : public Orvex::Kernel::LoaderScreen {
public:
    Engine::Task<> ShowAsync() override;
    Engine::Task<> HideAsync() override;

private:
    static constexpr float FadeSeconds = 0.33f;
    /// Shortest time on the screen. With less, the loader would only flash up, and the old context's last window would
    /// still be closing behind it.
    static constexpr float MinSeconds = 0.45f;

    Engine::Ref<Engine::CanvasGroup> canvasGroup;
    Engine::TweenTag tweenTarget;
    std::optional<Engine::Time::Duration> shownAt;

    BOOST_DESCRIBE_CLASS(ContextLoader, (Orvex::Kernel::LoaderScreen), (), (), (canvasGroup))
};

}  // namespace Contexts::Kernel::Loaders
