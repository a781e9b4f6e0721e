#pragma once

#include "engine/canvas/CanvasGroup.h"
#include "engine/frame/Time.h"
#include "engine/motion/TweenKey.h"
#include "framework/kernel/LoaderScreen.h"

#include <optional>

namespace Contexts::Kernel::Loaders {

/// Covers the screen while one context makes room for another, and fades away from the new one.
class ContextLoader final : public Orvex::Kernel::LoaderScreen {
public:
    Engine::Task<> ShowAsync() override;
    Engine::Task<> HideAsync() override;

private:
    static constexpr float FadeSeconds = 0.33f;
    /// However fast the new context is there: a shorter look would be a flash, and the old one's last window would
    /// still be closing behind it.
    static constexpr float LeastSeconds = 0.45f;

    Engine::Ref<Engine::CanvasGroup> canvasGroup;
    Engine::TweenTag tweenTarget;
    std::optional<Engine::Time::Point> shown;

    BOOST_DESCRIBE_CLASS(ContextLoader, (Orvex::Kernel::LoaderScreen), (), (), (canvasGroup))
};

}  // namespace Contexts::Kernel::Loaders
