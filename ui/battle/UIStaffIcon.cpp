#include "ui/battle/UIStaffIcon.h"

#include "engine/frame/Time.h"
#include "engine/motion/Tweens.h"
#include "framework/audio/Melodane.h"
#include "framework/events/EventRouter.h"
#include "game/app/ControllersLocator.h"
#include "game/battle/GameController.h"
#include "game/battle/events/AbilityEvents.h"
#include "game/battle/events/HandEvents.h"
#include "game/combat/Player.h"
#include "game/combat/configs/AbilityData.h"
#include "game/combat/visuals/AbilityUIVisualConfig.h"
#include "game/shared/Sounds.h"
#include "ui/battle/IconParticles.h"
#include "ui/kit/TweenHelpers.h"

#include <algorithm>

namespace UI {

namespace Tweens = Engine::Tweens;
using namespace Contexts::Game::GameEvents;
using Contexts::Game::Controllers::GameController;
using Contexts::Game::Controllers::PlayerType;
using Engine::Ease;
using Orvex::EventRouting::EventRouter;

void UIStaffIcon::Init(PlayerType side, Engine::Ref<const Configs::Abilities::StaffAbilityConfig> staff) {
    owner = side;
    disposables.Dispose();
    GetGameObject().SetActive(static_cast<bool>(staff));
    if (!staff) return;
    abilityId = staff->Id();
    iconImage->SetSprite(staff->Icon());
    iconHighlight->SetColor(staff->BkgrColor());
    const auto visual = staff->UIVisualConfig();
    IconParticles::Replace(chargingParticles, visual ? visual->ChargingParticles() : nullptr, *chargerRoot);
    IconParticles::Replace(activateParticles, visual ? visual->ActivateParticles() : nullptr, *activatorRoot);
    AnimateFill(0);

    canvasGroup = GetComponent<Engine::CanvasGroup>();
    auto& router = *EventRouter::Singleton();
    router.Subscribe<StackDragStartedEvent>(this, [this] { canvasGroup->SetInteractable(false); }, disposables);
    router.Subscribe<StackDragEndedEvent>(this, [this] { canvasGroup->SetInteractable(true); }, disposables);
}

Engine::Sequence UIStaffIcon::AnimateFill(float value) {
    constexpr float Duration = 0.75f;
    const float level = std::clamp(value, 0.0f, 1.0f);
    Engine::Tween::Kill(fillTarget);

    // The sparks follow the surface of the filling.
    const auto moveSparks = Tweens::To(
        Engine::Ref(&fillParticles->GetRect()), [](const auto& rect) { return rect.Pivot().y; },
        [](auto& rect, float pivot) { rect.SetPivot({rect.Pivot().x, pivot}); }, level, Duration);
    Engine::Sequence fill(fillTarget);
    fill.AppendInterval(0.25f);
    if (level > 0) fill.Append([this] { fillParticles->Play(); });
    fill.Append(moveSparks);
    fill.Join(Orvex::Visuals::TweenHelpers::DOFillAmount(iconHighlight, level, Duration));
    fill.Append([this] { fillParticles->Stop(); });
    return fill;
}

void UIStaffIcon::StartActiveAnimation() {
    Engine::Tween::Kill(activeTarget);
    IconParticles::Play(chargingParticles);
    call->SetActive(owner == PlayerType::LocalPlayer);
    Engine::Sequence pulse(activeTarget);
    pulse.Append(Tweens::Scale(backRoot, 1.05f, 0.15f).SetEase(Ease::OutSine));
    pulse.Append(Tweens::Scale(backRoot, 0.95f, 0.2f).SetEase(Ease::InOutSine));
    pulse.Append(Tweens::Scale(backRoot, 1.1f, 0.15f).SetEase(Ease::OutSine));
    pulse.Append(Tweens::Scale(backRoot, 1, 0.2f).SetEase(Ease::InOutSine));
    pulse.AppendInterval(0.3f);
    pulse.SetEndless();
}

void UIStaffIcon::StopActiveAnimation() {
    IconParticles::Stop(chargingParticles);
    IconParticles::Play(activateParticles);
    call->SetActive(false);
    Engine::Tween::Kill(activeTarget);
    Tweens::Scale(backRoot, 1, 0.2f).SetEase(Ease::InOutSine).SetKey(activeTarget);
}

void UIStaffIcon::OnPress(const Engine::PointerEvent&) { pointerPressTime = Engine::Time::RealSinceStart(); }

void UIStaffIcon::OnClick(const Engine::PointerEvent&) {
    constexpr double LongPress = 0.5;
    const auto pressTime = std::exchange(pointerPressTime, std::nullopt);
    if (!canvasGroup->IsInteractable()) return;
    const bool isLong = pressTime && Engine::Time::RealSinceStart() - *pressTime > LongPress;
    if (isLong || owner == PlayerType::RemotePlayer) {
        RequestInfo();
    } else {
        EventRouter::Singleton()->Publish(UIStaffClickedEvent{owner, abilityId});
    }
}

void UIStaffIcon::RequestInfo() const {
    const auto equip = ::Controllers::Get<GameController>()->GetPlayer(owner)->EquipComponent();
    EventRouter::Singleton()->Publish(
        ShowAbilityInfoEvent{abilityId, equip->GetStaffGrade(), equip->MightMul(), owner});
    Orvex::MelodaneSystem::Melodane::Singleton()->Play(Sounds::Click2);
}

void UIStaffIcon::OnDisabled() {
    Engine::Tween::Kill(activeTarget);
    Engine::Tween::Kill(fillTarget);
    backRoot->SetLocalScale(1);
    call->SetActive(false);
    disposables.Dispose();
}

}  // namespace UI
