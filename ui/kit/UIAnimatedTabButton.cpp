#include "ui/kit/UIAnimatedTabButton.h"

#include "engine/motion/Sequence.h"
#include "engine/motion/Tweens.h"
#include "framework/audio/Melodane.h"

namespace UI {

namespace Tweens = Engine::Tweens;
using Engine::Ease;

UIAnimatedTabButton::Look UIAnimatedTabButton::Selected() const {
    return {{selectedScale, 1, 1}, {1 / selectedScale, 1, 1}, iconSelectedScale,
            iconSelectedPos,       badgeSelectedPosition,     1};
}

UIAnimatedTabButton::Look UIAnimatedTabButton::Unselected() const {
    return {glm::vec3(1), glm::vec3(1), iconDefaultScale, iconDefaultPos, badgeDefaultPosition, 0};
}

void UIAnimatedTabButton::Select(bool instant) {
    if (isOn) return;
    selectTween.Kill();
    isOn = true;
    if (instant) return Show(Selected());
    Orvex::MelodaneSystem::Melodane::Singleton()->Play(clickSound);
    selectTween = AnimateTo(Selected());
}

void UIAnimatedTabButton::Deselect(bool instant) {
    if (!isOn) return;
    selectTween.Kill();
    isOn = false;
    if (instant) return Show(Unselected());
    selectTween = AnimateTo(Unselected());
}

void UIAnimatedTabButton::Show(const Look& look) {
    GetTransform().SetLocalScale(look.scale);
    contentRoot->SetLocalScale(look.contentScale);
    icon->SetLocalScale(look.iconScale);
    icon->SetAnchoredPosition(look.iconPosition);
    if (notificationBadge) notificationBadge->SetAnchoredPosition(look.badgePosition);
    activeOverlay->SetColor(look.shown > 0 ? glm::vec4(1) : transparent);
    header->SetAlpha(look.shown);
}

Engine::Tween UIAnimatedTabButton::AnimateTo(const Look& look) {
    constexpr float Time = 0.4f;
    Engine::Sequence move(this);
    move.Insert(0, Tweens::Scale(this, look.scale, Time).SetEase(Ease::InOutSine));
    move.Insert(0, Tweens::Scale(contentRoot, look.contentScale, Time).SetEase(Ease::InOutSine));
    move.Insert(0, Tweens::Alpha(activeOverlay, look.shown, Time));
    move.Insert(0, Tweens::AnchoredPosition(icon, look.iconPosition, Time).SetEase(Ease::InOutSine));
    move.Insert(0, Tweens::Scale(icon, look.iconScale, Time).SetEase(Ease::InOutSine));
    move.Insert(0, Tweens::Alpha(header, look.shown, 0.25f));
    if (notificationBadge) {
        move.Insert(0, Tweens::AnchoredPosition(notificationBadge, look.badgePosition, Time).SetEase(Ease::InOutSine));
    }
    if (parentGroup) {
        const auto follow = [](Engine::RectTransform& bar, float) { Engine::Layout::MarkForRebuild(bar); };
        move.Insert(0, Tweens::FromTo(Engine::Ref<Engine::RectTransform>(parentGroup), 0.0f, 1.0f, follow, Time));
    }
    return move;
}

void UIAnimatedTabButton::Lock() {
    isLocked = true;
    selectTween.Kill();
    Show(Unselected());
    SetIconMaterial(grayscale);
}

void UIAnimatedTabButton::Unlock() {
    isLocked = false;
    selectTween.Kill();
    Show(isOn ? Selected() : Unselected());
    SetIconMaterial({});
}

void UIAnimatedTabButton::SetIconMaterial(Engine::Ref<Engine::Material> material) {
    backdrop->SetMaterial(material);
    if (const auto image = icon->GetComponent<Engine::Image>()) image->SetMaterial(material);
}

}  // namespace UI
