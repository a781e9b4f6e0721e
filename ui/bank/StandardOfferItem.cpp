#include "ui/bank/StandardOfferItem.h"

#include "engine/scene/GameObject.h"
#include "engine/values/Format.h"
#include "framework/core/Trace.h"
#include "framework/wallet/WalletManager.h"
#include "services/ads/AdvertisementService.h"
#include "services/purchasing/PurchasingService.h"

namespace UI {

using namespace Orvex::Bank;
using Orvex::Wallet::WalletManager;

namespace Trace = Orvex::Core::Logging::Trace;

void StandardOfferItem::Setup() {
    if (icon && Config()->Icon()) icon->SetSprite(Config()->Icon());
    const auto payouts = Config()->Payouts();
    if (payouts.empty()) return Trace::Fatal("OfferItem", "Payout is not setup.");
    ShowPayout(payouts.front());
    ShowPrice();
}

void StandardOfferItem::ShowPayout(const PayoutData& payout) {
    if (quantityLabel) quantityLabel->SetText(Engine::Format("x{0}", payout.Quantity()));
}

void StandardOfferItem::ShowPrice() {
    if (const auto product = Config().As<BasePurchasingOfferConfig>()) {
        const auto storeProduct =
            Orvex::Purchasing::PurchasingService::Singleton()->FindStoreProduct(product->StoreIapId());
        if (storeProduct) SetPrice(storeProduct->LocalizedPriceString);
    } else if (const auto video = Config().As<BaseAdsOfferConfig>()) {
        ShowVideo(*video);
    } else if (const auto valuable = Config().As<BaseValuableOfferConfig>()) {
        const auto currency = WalletManager::Singleton()->GetConfig(valuable->ValuableId());
        if (!currency) {
            return Trace::Fatal(
                "OfferItem", Engine::Format("Valuable with id '{0}' is not exists.", valuable->ValuableId().Id()));
        }
        SetPrice(std::to_string(valuable->ValuableQuantity()), currency->Icon());
    }
}

void StandardOfferItem::ShowVideo(BaseAdsOfferConfig&) {
    if (ConfirmButton()) {
        ConfirmButton()->SetInteractable(
            Orvex::Advertisement::AdvertisementService::Singleton()->IsRewardedVideoAvailable());
    }
    SetPrice("FREE");
}

void StandardOfferItem::SetPrice(std::string label, Picture currency) {
    if (simplePriceLabel) simplePriceLabel->GetGameObject().SetActive(!currency);
    if (iconPriceLabel) iconPriceLabel->GetGameObject().SetActive(!!currency);
    if (priceIcon) priceIcon->GetGameObject().SetActive(!!currency);
    const auto& priceLabel = currency ? iconPriceLabel : simplePriceLabel;
    if (priceLabel) priceLabel->SetText(std::move(label));
    if (currency && priceIcon) priceIcon->SetSprite(currency);
}

}  // namespace UI
