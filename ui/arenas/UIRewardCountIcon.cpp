#include "ui/arenas/UIRewardCountIcon.h"

#include "framework/events/EventRouter.h"
#include "game/app/ControllersLocator.h"
#include "game/meta/CardsController.h"
#include "ui/lobby/LobbyEvents.h"

namespace UI::ArenaProgress {

void UIRewardCountIcon::SetIcon(Engine::Ref<Engine::Sprite> sprite) {
    if (icon) icon->SetSprite(sprite);
    if (iconMesh) iconMesh->SetSprite(sprite);
}

void UIRewardCountIcon::SetFrame(Engine::Ref<Engine::Sprite> sprite) {
    if (optionalFrame) optionalFrame->SetSprite(sprite);
}

void UIRewardCountIcon::SetCount(int count) {
    if (countLabel) countLabel->SetText("x" + std::to_string(count));
}

void UIRewardCountIcon::OnClick(const Engine::PointerEvent&) {
    using Contexts::Kernel::Controllers::CardsController;
    const auto cards = ::Controllers::ControllersLocator::Singleton()->TryGet<CardsController>();
    if (!cards || !cards->TryGetCardConfig(cardId)) return;
    Orvex::EventRouting::EventRouter::Singleton()->Publish(
        LobbyEvents::ShowCardUpgrade{.CardId = cardId, .ShowUpgrade = true});
}

}  // namespace UI::ArenaProgress
