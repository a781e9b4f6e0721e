#include "ui/rewards/UIArenaChest.h"

#include "engine/motion/Tweens.h"
#include "engine/scene/GameObject.h"
#include "ui/kit/TweenHelpers.h"

namespace UI {

namespace Tweens = Engine::Tweens;
using Engine::Ease;

void UIArenaChest::SetStatus(ChestStatus status) {
    const bool isOpening = status == ChestStatus::Opening;
    canStartPanel->SetActive(status == ChestStatus::Deffered);
    readyPanel->SetActive(status == ChestStatus::Ready);
    speedupPanel->SetActive(isOpening);
    timerPanel->SetActive(isOpening);
    timerIcon->SetActive(isOpening);
    SetIdle(status == ChestStatus::Ready);
}

void UIArenaChest::SetIdle(bool on) {
    if (on == idle.IsPlaying()) return;
    if (!on) return idle.Complete();
    idle = GameTweenHelpers::Breathe(chestIcon, 1.15f, 1, tweenTarget);
}

void UIArenaChest::SetTimerLabel(const std::string& time, int speedupPrice) {
    timerLabel->SetText(time);
    speedupLabel->SetText(std::to_string(speedupPrice));
}

Engine::Tween UIArenaChest::AnimateShow() {
    return Tweens::Alpha(canvasGroup, 1, 0.35f).SetEase(Ease::Linear).SetKey(tweenTarget);
}

Engine::Tween UIFlyingChest::FlyToPosition(glm::vec3 position, float flightTime) {
    Engine::Sequence flight(this);
    flight.Append(Tweens::Position(this, position, flightTime).SetEase(Ease::InOutSine));
    flight.Join(Tweens::Scale(this, finalScale, flightTime).SetEase(Ease::InOutSine));
    return flight;
}

Engine::Tween UIFlyingChest::AnimateHide() { return Tweens::Alpha(chestIcon, 0, 0.35f).SetKey(this); }

}  // namespace UI
