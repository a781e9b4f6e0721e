#include "ui/bank/PayoutItem.h"

#include "engine/scene/GameObject.h"
#include "framework/wallet/WalletManager.h"

#include <algorithm>

namespace UI {

void PayoutItem::Setup(const Orvex::Bank::PayoutData& payout) {
    const auto valuable = Orvex::Wallet::WalletManager::Singleton()->GetConfig(payout.ValuableId());
    icon->SetSprite(valuable ? valuable->Icon() : Engine::Ref<Engine::Sprite>());
    quantityLabel->SetText(std::to_string(payout.Quantity()));
}

void SpecialOfferItem::Setup(std::span<const std::string> offerIds) {
    GetGameObject().SetActive(std::ranges::find(offerIds, id) != offerIds.end());
}

}  // namespace UI
