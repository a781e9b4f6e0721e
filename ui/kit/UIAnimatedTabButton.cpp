#include "ui/kit/UIAnimatedTabButton.h"

#include "engine/motion/Sequence.h"
#include "engine/motion/Tweens.h"
#include "framework/audio/Melodane.h"

namespace UI {

namespace Tweens = Engine::Tweens;
using Engine::Ease;

UIAnimatedTabButton::VisualState UIAnimatedTabButton::Selected() const {
    return {{selectedScale, 1, 1}, {1 / selectedScale, 1, 1}, iconSelectedScale,
            iconSelectedPos,       badgeSelectedPosition,     1};
}

UIAnimatedTabButton::VisualState UIAnimatedTabButton::Unselected() const {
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

void UIAnimatedTabButton::Show(const VisualState& state) {
    GetTransform().SetLocalScale(state.scale);
    contentRoot->SetLocalScale(state.contentScale);
    icon->SetLocalScale(state.iconScale);
    icon->SetAnchoredPosition(state.iconPosition);
    if (notificationBadge) notificationBadge->SetAnchoredPosition(state.badgePosition);
    activeOverlay->SetColor(state.opacity > 0 ? glm::vec4(1) : transparent);
    header->SetAlpha(state.opacity);
}

Engine::Tween UIAnimatedTabButton::AnimateTo(const VisualState& state) {
    constexpr float Time = 0.4f;
    Engine::Sequence animation(this);
    animation.Insert(0, Tweens::Scale(this, state.scale, Time).SetEase(Ease::InOutSine));
    animation.Insert(0, Tweens::Scale(contentRoot, state.contentScale, Time).SetEase(Ease::InOutSine));
    animation.Insert(0, Tweens::Alpha(activeOverlay, state.opacity, Time));
    animation.Insert(0, Tweens::AnchoredPosition(icon, state.iconPosition, Time).SetEase(Ease::InOutSine));
    animation.Insert(0, Tweens::Scale(icon, state.iconScale, Time).SetEase(Ease::InOutSine));
    animation.Insert(0, Tweens::Alpha(header, state.opacity, 0.25f));
    if (notificationBadge) {
        animation.Insert(
            0, Tweens::AnchoredPosition(notificationBadge, state.badgePosition, Time).SetEase(Ease::InOutSine));
    }
    if (parentGroup) {
        const auto updateLayout = [](Engine::RectTransform& bar, float) { Engine::Layout::MarkForRebuild(bar); };
        animation.Insert(
            0, Tweens::FromTo(Engine::Ref<Engine::RectTransform>(parentGroup), 0.0f, 1.0f, updateLayout, Time));
    }
    return animation;
}

void UIAnimatedTabButton::Lock() {
    isLocked = true;
    ShowUnselected();
    if (notificationBadge) notificationBadge->SetAnchoredPosition(badgeDefaultPosition);
    SetIconMaterial(grayscale);
}

void UIAnimatedTabButton::Unlock() {
    if (!isLocked) return;  // it may be selected, and must keep that look
    isLocked = false;
    ShowUnselected();
    SetIconMaterial({});
}

void UIAnimatedTabButton::ShowUnselected() {
    selectTween.Complete();
    activeOverlay->SetColor(transparent);
    GetTransform().SetLocalScale(1);
    icon->SetLocalScale(iconDefaultScale);
    icon->SetAnchoredPosition(iconDefaultPos);
    header->SetAlpha(0);
}

void UIAnimatedTabButton::SetIconMaterial(Engine::Ref<Engine::Material> material) {
    backdrop->SetMaterial(material);
    if (const auto image = icon->GetComponent<Engine::Image>()) image->SetMaterial(material);
}

}  // namespace UI
