#pragma once

#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/Text.h"
#include "engine/motion/Sequence.h"
#include "engine/motion/TweenKey.h"
#include "engine/scene/RectTransform.h"

#include <string>

namespace UI {

/// A tooltip that appears for a while and disappears by itself.
class UIAnimatedTooltip final : public Engine::Component {
public:
    void SetText(std::string text);
    /// Shows the tooltip, keeps it for `duration` seconds and hides it. Call `InstantHide` before starting again.
    Engine::Sequence Animate(float duration);
    void InstantHide();

protected:
    void OnDisabled() override { InstantHide(); }

private:
    Engine::Sequence AnimateAppear();
    Engine::Sequence AnimateDisappear();

    Engine::Ref<Engine::Text> label;
    Engine::OptionalRef<Engine::CanvasGroup> canvasGroup;
    Engine::OptionalRef<Engine::RectTransform> root;
    Engine::TweenTag tweenTarget;

    BOOST_DESCRIBE_CLASS(UIAnimatedTooltip, (Engine::Component), (), (), (label, canvasGroup, root))
};

}  // namespace UI
