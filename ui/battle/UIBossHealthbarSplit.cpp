#include "ui/battle/UIBossHealthbarSplit.h"

#include "engine/motion/Sequence.h"
#include "engine/motion/Tweens.h"

#include <utility>

namespace UI {

namespace Tweens = Engine::Tweens;
using Engine::Ease;

void UIBossHealthbarSplit::Init(Engine::Ref<Engine::Sprite> skull) {
    skullIcon->SetEnabled(static_cast<bool>(skull));
    if (skull) skullIcon->SetSprite(skull);
    activePhaseFx->Stop();
    Reset();
    state = SplitState::Future;
}

void UIBossHealthbarSplit::Reset() {
    Engine::Tween::Kill(tweenTarget);
    skullIcon->SetColor(skullActiveColor);
    checkIcon->SetColor(transparent);
}

void UIBossHealthbarSplit::SetState(SplitState newState) {
    const auto oldState = std::exchange(state, newState);
    if (oldState == newState) return;
    if (newState == SplitState::Done) return CheckOff();
    Reset();
    newState == SplitState::Current ? activePhaseFx->Play() : activePhaseFx->Stop();
}

void UIBossHealthbarSplit::CheckOff() {
    activePhaseFx->Stop();
    Engine::Tween::Kill(tweenTarget);
    checkIcon->GetTransform().SetLocalScale(1.25f);
    Engine::Sequence checking(tweenTarget);
    checking.Append(Tweens::Color(skullIcon, skullInactiveColor, 0.5f).SetEase(Ease::Linear));
    checking.AppendInterval(0.25f);
    checking.Append(Tweens::Scale(checkIcon, 0.85f, 0.34f).SetEase(Ease::OutSine));
    checking.Join(Tweens::Alpha(checkIcon, 1, 0.25f));
    checking.Append(Tweens::Scale(checkIcon, 1.1f, 0.25f).SetEase(Ease::InOutSine));
    checking.Append(Tweens::Scale(checkIcon, 1, 0.15f).SetEase(Ease::InOutSine));
}

}  // namespace UI
