#pragma once

#include "engine/canvas/Button.h"
#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/Text.h"
#include "engine/motion/Sequence.h"
#include "game/meta/rewards/ChestsPersistentData.h"
#include "game/shared/Layouts.h"

#include <string>

namespace UI {

/// A chest in its slot. It shows the time left and the price to skip it, and is animated when it can be opened.
class UIArenaChest final : public Engine::Component {
public:
    using ChestStatus = Contexts::Kernel::Persistent::ChestStatus;

    Engine::Signal<>& OnClick() { return button->Clicked(); }
    glm::vec3 ChestIconPosition() const { return GameUtils::GetWorldCenter(chestIcon->GetGameObject()); }

    void SetChestIcon(const Engine::Ref<Engine::Sprite>& icon) { chestIcon->SetSprite(icon); }
    void SetStatus(ChestStatus status);
    void SetTimerLabel(const std::string& time, int speedupPrice);
    void SetTotalTimerLabel(const std::string& time) { totalTimerLabel->SetText(time); }

    void Hide() { canvasGroup->SetAlpha(0); }
    Engine::Tween AnimateShow();

protected:
    void OnDestroyed() override { Engine::Tween::Kill(tweenTarget); }

private:
    void SetIdle(bool on);

    Engine::Ref<Engine::CanvasGroup> canvasGroup;
    Engine::Ref<Engine::Button> button;
    Engine::Ref<Engine::GameObject> canStartPanel;
    Engine::Ref<Engine::Text> totalTimerLabel;
    Engine::Ref<Engine::GameObject> readyPanel;
    Engine::Ref<Engine::GameObject> timerPanel;
    Engine::Ref<Engine::GameObject> timerIcon;
    Engine::Ref<Engine::Text> timerLabel;
    Engine::Ref<Engine::GameObject> speedupPanel;
    Engine::Ref<Engine::Text> speedupLabel;
    Engine::Ref<Engine::Image> chestIcon;

    Engine::TweenTag tweenTarget;
    Engine::Tween idle;

    BOOST_DESCRIBE_CLASS(
        UIArenaChest, (Engine::Component), (), (),
        (canvasGroup, button, canStartPanel, totalTimerLabel, readyPanel, timerPanel, timerIcon, timerLabel,
         speedupPanel, speedupLabel, chestIcon))
};

/// A chest that flies from where it was won into its slot.
class UIFlyingChest final : public Engine::Component {
public:
    void Init(const Engine::Ref<Engine::Sprite>& icon) { chestIcon->SetSprite(icon); }

    Engine::Tween FlyToPosition(glm::vec3 position, float flightTime);
    Engine::Tween AnimateHide();

protected:
    void OnDestroyed() override { Engine::Tween::Kill(this); }

private:
    Engine::Ref<Engine::Image> chestIcon;
    float finalScale = 0.85f;

    BOOST_DESCRIBE_CLASS(UIFlyingChest, (Engine::Component), (), (), (chestIcon, finalScale))
};

}  // namespace UI
