#pragma once

#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/Text.h"
#include "engine/motion/Tween.h"
#include "engine/motion/TweenKey.h"

#include <string>

#include <glm/vec3.hpp>

namespace UI {

/// A small badge with a number or "!", showing that something needs the player's attention. Visible from the start.
class UIBadgeView final : public Engine::Component {
public:
    void SetValue(std::string value) { valueLabel->SetText(std::move(value)); }
    void SetBkgrColor(glm::vec4 color) { bkgr->SetColor(color); }
    void SetBkgrSprite(Engine::Ref<Engine::Sprite> sprite) { bkgr->SetSprite(sprite); }

    void Show();
    void Hide(bool instant);
    /// Shows the count, or hides the badge if it is zero.
    void ShowCount(int count, bool hideInstantly = false);
    bool IsShown() const { return isShown; }

protected:
    void OnDestroyed() override { Engine::Tween::Kill(tweenTarget); }

private:
    void Pulse();

    Engine::Ref<Engine::CanvasGroup> canvasGroup;
    Engine::Ref<Engine::Image> bkgr;
    Engine::Ref<Engine::Text> valueLabel;
    bool pulseIfShown = false;
    float duration = 0.25f;
    glm::vec3 scaleFrom{0.1f};

    Engine::TweenTag tweenTarget;
    Engine::Tween pulseTween;
    bool isShown = true;

    BOOST_DESCRIBE_CLASS(
        UIBadgeView, (Engine::Component), (), (), (canvasGroup, bkgr, valueLabel, pulseIfShown, duration, scaleFrom))
};

}  // namespace UI
