#pragma once

#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/Text.h"
#include "engine/motion/Sequence.h"
#include "engine/motion/TweenKey.h"
#include "engine/scene/RectTransform.h"

#include <string>

namespace UI {

/// A bubble that comes, stays for a while and goes by itself.
class UIAnimatedTooltip final : public Engine::Component {
public:
    void SetText(std::string text);
    /// Comes, stays this long, goes. Call `InstantHide` before doing it again.
    Engine::Sequence Animate(float duration);
    void InstantHide();

protected:
    void OnDisabled() override { InstantHide(); }

private:
    Engine::Sequence Arrival();
    Engine::Sequence Leave();

    Engine::Ref<Engine::Text> label;
    Engine::OptionalRef<Engine::CanvasGroup> canvasGroup;
    Engine::OptionalRef<Engine::RectTransform> root;
    Engine::TweenTag tweenTarget;

    BOOST_DESCRIBE_CLASS(UIAnimatedTooltip, (Engine::Component), (), (), (label, canvasGroup, root))
};

}  // namespace UI
