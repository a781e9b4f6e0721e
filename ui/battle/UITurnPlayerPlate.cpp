#include "ui/battle/UITurnPlayerPlate.h"

#include "engine/motion/Tweens.h"
#include "engine/scene/GameObject.h"

namespace UI {

namespace Tweens = Engine::Tweens;

Engine::Sequence UITurnPlayerPlate::AnimateShow() {
    Engine::Tween::Complete(tweenTarget);
    GetGameObject().SetActive(true);
    const auto& moveParent = GetRect();
    const float width = moveParent.Size().x;
    plate->SetAnchoredPosition({-width, moveParent.AnchoredPosition().y});
    fader->SetAlpha(0);

    Engine::Sequence show(tweenTarget);
    show.Append(Tweens::AnchoredPositionAxis(plate, 0, 0, showHideTurnDuration));
    show.Join(Tweens::Alpha(fader, 1, showHideTurnDuration));
    show.AppendInterval(turnStayDuration);
    show.Append(Tweens::AnchoredPositionAxis(plate, 0, width, showHideTurnDuration));
    show.Join(Tweens::Alpha(fader, 0, showHideTurnDuration));
    return show;
}

void UITurnPlayerPlate::Hide() {
    Engine::Tween::Complete(tweenTarget);
    GetGameObject().SetActive(false);
}

}  // namespace UI
