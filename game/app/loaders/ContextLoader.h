#pragma once

#include "engine/canvas/CanvasGroup.h"
#include "engine/motion/TweenKey.h"
#include "framework/kernel/LoaderScreen.h"

namespace Contexts::Kernel::Loaders {

/// Covers the screen while one context makes room for another, and fades away from the new one.
class ContextLoader final : public Orvex::Kernel::LoaderScreen {
public:
    Engine::Task<> ShowAsync() override;
    Engine::Task<> HideAsync() override;

private:
    static constexpr float FadeSeconds = 0.33f;

    Engine::Ref<Engine::CanvasGroup> canvasGroup;
    Engine::TweenTag tweenTarget;

    BOOST_DESCRIBE_CLASS(ContextLoader, (Orvex::Kernel::LoaderScreen), (), (), (canvasGroup))
};

}  // namespace Contexts::Kernel::Loaders
