#include "ui/rewards/FlyingIcon.h"

#include "engine/motion/Tweens.h"
#include "engine/scene/GameObject.h"
#include "game/app/ControllersLocator.h"
#include "game/meta/CardConfigs.h"
#include "game/meta/CardsController.h"
#include "game/shared/RandUtils.h"

namespace UI {

namespace Tweens = Engine::Tweens;

void FlyingIcon::Configure(const Engine::Ref<Engine::Sprite>& sprite, const std::string& countText) {
    icon->SetSprite(sprite);
    if (frame) frame->GetGameObject().SetActive(false);
    count->GetGameObject().SetActive(!countText.empty());
    count->SetText(countText);
}

void FlyingIcon::Configure(const std::string& cardId) {
    const auto cards = ::Controllers::Get<Contexts::Kernel::Controllers::CardsController>();
    const auto card = cards->TryGetCardConfig(cardId);
    if (!card) return;
    Configure(card->Icon(), {});
    if (!frame) return;
    frame->GetGameObject().SetActive(true);
    frame->SetSprite(cards->GetMinimalFrame(cardId));
}

Engine::Tween FlyingIcon::StartFly(glm::vec3 position, std::function<void()> onArrival, std::vector<glm::vec3> path) {
    seq.Kill();
    if (!path.empty()) GetTransform().SetPosition(path.front());
    GetGameObject().SetActive(true);
    canvasGroup->SetAlpha(appearStartAlpha);
    iconRoot->GetTransform().SetLocalScale(appearStartScale);
    if (appearFx) appearFx->Play();

    Engine::Sequence flight;
    if (appearDuration > 0) AppendAppearing(flight);
    AppendFlying(flight, position, std::move(path));
    flight.Append([this, onArrival = std::move(onArrival)] {
        if (disapearFx) disapearFx->Play();
        if (onArrival) onArrival();
    });
    if (disappearDuration > 0) AppendDisappearing(flight);
    flight.AppendInterval(disappearWaitAfter);
    flight.OnComplete([icon = Engine::Ref(&GetGameObject())] {
        if (icon) Engine::Destroy(icon);
    });
    seq = flight;
    return flight;
}

void FlyingIcon::AppendAppearing(Engine::Sequence& flight) {
    flight.Append(Tweens::Scale(iconRoot, appearEndScale, appearDuration).SetEase(appearScaleEase));
    flight.Join(
        Tweens::Alpha(canvasGroup, appearEndAlpha, appearDuration * appearFadeDurationFactor).SetEase(appearFadeEase));
    if (appearMoveDuration > 0) {
        flight.Join(Tweens::AddLocalPosition(this, appearMoveLocalOffset, appearMoveDuration).SetEase(appearMoveEase));
    }
    flight.Append([this] {
        if (trailFx) trailFx->Play();
    });
    flight.AppendInterval(pauseAfterAppear);
}

void FlyingIcon::AppendFlying(Engine::Sequence& flight, glm::vec3 position, std::vector<glm::vec3> path) {
    const auto movement =
        path.empty() ? Tweens::Position(this, position, flyDuration) : Tweens::Path(this, std::move(path), flyDuration);
    flight.Append(movement.SetEase(flyMoveEase));
    flight.Join(Tweens::Scale(iconRoot, flyEndScale, flyDuration).SetEase(flyScaleEase));
    flight.Join(Tweens::LocalEulerAngles(this, flyRotation, flyDuration).SetEase(flyRotationEase));
    flight.Append([this] {
        if (trailFx) trailFx->Stop();
    });
    flight.AppendInterval(pauseAfterFly);
}

void FlyingIcon::AppendDisappearing(Engine::Sequence& flight) {
    const float fadeDuration = disappearDuration * disappearFadeDurationFactor;
    flight.Append(Tweens::Scale(iconRoot, disappearEndScale, disappearDuration).SetEase(disappearScaleEase));
    flight.Join(Tweens::Alpha(canvasGroup, disappearEndAlpha, fadeDuration)
                    .SetEase(disappearFadeEase)
                    .SetDelay(disappearDuration - fadeDuration));
}

void FlyingIcon::RandomiseTimings(
    float appear, float pauseAfterAppearing, float fly, float pauseAfterFlying, float disappear) {
    const auto vary = [](float& duration, float fraction) {
        duration *= 1 + fraction * (2 * RandUtils::Range01() - 1);
    };
    vary(appearDuration, appear);
    vary(pauseAfterAppear, pauseAfterAppearing);
    vary(flyDuration, fly);
    vary(pauseAfterFly, pauseAfterFlying);
    vary(disappearDuration, disappear);
}

void FlyingIcon::MultiplyParticlesOverDistance(float factor) {
    if (trailFx) trailFx->MultiplyRateOverDistance(factor);
}

}  // namespace UI
