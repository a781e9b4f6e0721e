#include "ui/bank/BankForm.h"

#include "engine/scene/Copy.h"
#include "engine/values/TypeName.h"
#include "framework/core/Trace.h"
#include "services/ads/AdvertisementService.h"
#include "services/bank/BankEvents.h"
#include "services/bank/BankService.h"
#include "services/purchasing/PurchasingService.h"

namespace UI::Forms {

namespace Trace = Orvex::Core::Logging::Trace;
using namespace Orvex::Bank;
using Orvex::Advertisement::AdvertisementService;
using Orvex::EventRouting::EventRouter;
using Orvex::Purchasing::PurchasingService;

void BankForm::OpenWithArgs(std::string_view newSource) {
    source = newSource;
    Open();
}

void BankForm::FormOpening() {
    ListeningForm::FormOpening();
    RemoveOfferItems([](const auto&) { return true; });
    if (!BankService::Singleton()->IsInitialized()) {
        Trace::Fatal("BankForm", "BankForm cannot be opened because BankService has not been initialized.");
        return Close();
    }
    CreateOfferItems(&BaseOfferConfig::IsEnabled);
    if (closeButton) CloseOnClick(closeButton);
}

void BankForm::CreateOfferItems(const std::function<bool(BaseOfferConfig&)>& isWanted) {
    Offers offers = BankService::Singleton()->GetOffers();
    std::erase_if(offers, [&](const auto& offer) { return !isWanted(*offer); });
    BeforeCreateOfferItems(offers);
    for (const auto& offer : offers) {
        if (!CanBeSold(*offer)) continue;
        const auto item = CreateOfferItem(*offer);
        if (!item) continue;
        item->Clicked.Subscribe(this, [this](const BaseOfferItem& clicked) { OnItemClicked(clicked); });
        item->Setup(offer);
        items.push_back(item);
    }
    AfterCreateOfferItems(offers);
}

bool BankForm::CanBeSold(const BaseOfferConfig& offer) {
    if (!offer.ItemTemplate()) {
        Trace::Fatal("BankForm", "The item template of \"" + offer.Name() + "\" is null.");
        return false;
    }
    const auto* product = dynamic_cast<const BasePurchasingOfferConfig*>(&offer);
    if (!product || PurchasingService::Singleton()->FindStoreProduct(product->StoreIapId())) return true;
    Trace::Fatal("PurchasingService", "Failed initialize BasePurchasingOfferConfig \"" + offer.Name() + "\".");
    return false;
}

Engine::Ref<BaseOfferItem> BankForm::CreateOfferItem(BaseOfferConfig& offer) {
    return Engine::Copy(offer.ItemTemplate(), container);
}

void BankForm::RemoveOfferItems(const std::function<bool(BaseOfferItem&)>& isUnwanted) {
    std::erase_if(items, [&](const auto& item) {
        if (!isUnwanted(*item)) return false;
        item->Clicked.Clear();
        Engine::Destroy(&item->GetGameObject());
        return true;
    });
}

void BankForm::OnItemClicked(const BaseOfferItem& item) {
    const auto offer = item.Config();
    const auto& name = offer->Name();
    const auto offerPayouts = offer->Payouts();
    Payouts payouts(offerPayouts.begin(), offerPayouts.end());
    PostProcessPayouts(item, payouts);
    auto& router = *EventRouter::Singleton();
    if (const auto product = offer.As<BasePurchasingOfferConfig>()) {
        Trace::Debug("BankForm", "PurchaseProduct: " + name);
        PurchasingService::Singleton()->PurchaseProduct(
            product->StoreIapId(), product->ProductId(), product->ProductType(), source, product->ProductId(),
            std::move(payouts));
    } else if (const auto video = offer.As<BaseAdsOfferConfig>()) {
        if (video->IsFree()) return router.Publish(AdsFreeRewardedEvent{name, std::move(payouts)});
        Trace::Debug("BankForm", "ShowRewardedVideo: " + name);
        AdvertisementService::Singleton()->ShowRewardedVideo(name, std::move(payouts));
    } else if (const auto valuable = offer.As<BaseValuableOfferConfig>()) {
        router.Publish(ValuablePurchaseClickedEvent{
            valuable, valuable->ValuableId(), valuable->ValuableQuantity(), std::move(payouts)});
    } else {
        const auto& unknown = *offer;
        Trace::Fatal("BankForm", "Unknown BaseOfferConfig " + Engine::TypeName(typeid(unknown)));
    }
}

}  // namespace UI::Forms
