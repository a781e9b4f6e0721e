#pragma once

#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/Text.h"
#include "engine/motion/Tween.h"
#include "engine/motion/TweenKey.h"

#include <string>

#include <glm/vec3.hpp>

namespace UI {

/// A tooltip that is hidden by the next press anywhere.
class UITooltip : public Engine::Component {
public:
    void Show();
    void Hide(bool instant);

protected:
    void OnUpdate() override;
    void OnDestroyed() override { Engine::Tween::Kill(tweenTarget); }

private:
    Engine::Ref<Engine::CanvasGroup> canvasGroup;
    bool autohide = true;
    float duration = 0.25f;
    glm::vec3 scaleFrom{0.1f};

    Engine::TweenTag tweenTarget;
    Engine::Tween tween;  // the latest show or hide animation

    BOOST_DESCRIBE_CLASS(UITooltip, (Engine::Component), (Show), (), (canvasGroup, autohide, duration, scaleFrom))
};

class UITooltipWithHeader final : public UITooltip {
public:
    /// A blank header is hidden.
    void SetText(std::string text, std::string headerText);

private:
    Engine::Ref<Engine::Text> label;
    Engine::Ref<Engine::Text> headerLabel;

    BOOST_DESCRIBE_CLASS(UITooltipWithHeader, (UITooltip), (), (), (label, headerLabel))
};

}  // namespace UI
