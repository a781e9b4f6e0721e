#include "ui/bank/UILobbyOfferContentSlot.h"

#include "engine/values/Format.h"
#include "framework/audio/Melodane.h"
#include "framework/events/EventRouter.h"
#include "framework/wallet/WalletManager.h"
#include "game/app/ControllersLocator.h"
#include "game/meta/CardsController.h"
#include "game/shared/LobbyRequests.h"

namespace UI {

void UILobbyOfferContentSlot::Show(const Orvex::Wallet::Payout& payout) {
    const auto cards = ::Controllers::Get<Contexts::Kernel::Controllers::CardsController>();
    const auto& id = payout.ValuableId;
    countText->SetText(Engine::Format("x{0}", payout.Quantity));
    icon->SetSprite(Orvex::Wallet::WalletManager::Singleton()->GetConfig(id)->Icon());
    if (!cards->TryGetCardConfig(id.Id())) return;
    cardId = id.Id();
    frame->SetSprite(cards->GetMinimalFrame(cardId, true));
}

void UILobbyOfferContentSlot::OnClick(const Engine::PointerEvent&) {
    if (cardId.empty()) return;
    Orvex::EventRouting::EventRouter::Singleton()->Publish(LobbyEvents::ShowCardUpgrade{.CardId = cardId});
    Orvex::MelodaneSystem::Melodane::Singleton()->Play(clickSound);
}

}  // namespace UI
