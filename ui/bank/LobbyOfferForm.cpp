#include "ui/bank/LobbyOfferForm.h"

#include "engine/frame/Log.h"
#include "engine/scene/Copy.h"
#include "engine/values/Format.h"
#include "framework/core/Trace.h"
#include "framework/forms/FormManager.h"
#include "framework/tutorials/TutorialEvents.h"
#include "game/app/ControllersLocator.h"
#include "game/app/TimeController.h"
#include "game/features/offers/OfferEvents.h"
#include "game/meta/AnalyticsController.h"
#include "game/meta/CardConfigs.h"
#include "game/meta/HeroStatsController.h"
#include "game/shared/CommonEvents.h"
#include "game/shared/Consts.h"
#include "game/shared/Hierarchy.h"
#include "game/shared/Localization.h"
#include "services/purchasing/PurchasingService.h"

namespace UI::Forms {

namespace Trace = Orvex::Core::Logging::Trace;
using namespace Contexts::Kernel::Controllers;
using Orvex::FormManagement::FormManager;
using Orvex::Purchasing::PurchasingService;

namespace {

auto Offers() { return ::Controllers::Get<LobbyOffersController>(); }

}  // namespace

Engine::Ref<LobbyOfferForm> LobbyOfferForm::Show(const Offer& offer, std::string_view openSource) {
    auto& forms = *FormManager::Singleton();
    const auto form = offer.EquipmentForm() ? Engine::Ref<LobbyOfferForm>(forms.GetForm<LobbyOfferEquipmentForm>())
                                            : forms.GetForm<LobbyOfferForm>();
    form->OpenWithArg(offer, openSource);
    return form;
}

void LobbyOfferForm::OpenWithArg(const Offer& newOffer, std::string_view openSource) {
    if (!Offers()->IsRunning(newOffer)) return;
    offer = &newOffer;
    group = Offers()->GetOfferGroupConfig(newOffer);
    if (!group) {
        return Trace::Fatal("LobbyOfferForm", "LobbyOfferGroupConfig config not found for " + offer->Id());
    }
    ::Controllers::Get<AnalyticsController>()->TrackOfferShowed(
        offer->Id(), group->Id(), group->ProductId(), openSource);
    const auto product = PurchasingService::Singleton()->FindStoreProduct(group->StoreIapId());
    if (!product) {
        return Trace::Fatal(
            "LobbyOfferForm", "Product with identifier '" + group->StoreIapId().Id() + "' is not exists.");
    }
    payouts = Offers()->GetCachedPayouts(*offer, *group);
    Open();
    priceLabel->SetText(product->LocalizedPriceString);
    title->SetText(GameUtils::SafeGetLocalizedString(offer->Title()));
    background->SetSprite(offer->Background());
    discountLabel->SetText(Engine::Format("-{0}%", group->Discount()));
    if (characterView) ShowHero(::Controllers::Get<HeroStatsController>()->CurCharId());
    ShowContents();
    ShowTimeLeft();
}

void LobbyOfferForm::FormOpening() {
    WindowForm::FormOpening();
    OnClick(buyButton, [this] { Buy(); });
    Subscribe<CommonEvents::RealtimeSecTick>([this] { ShowTimeLeft(); });
    Subscribe<LobbyEvents::LobbyOffersChangedEvent>([this] {
        if (!Offers()->IsRunning(*offer)) Close();
    });
    Subscribe<Orvex::TutorialSystem::TutorialStartedEvent>([this] { Close(); });
}

void LobbyOfferForm::ShowHero(Configs::CharacterVariant hero) {
    if (const auto* picture = offer->Characters().TryGet(hero)) return characterView->SetSprite(*picture);
    Engine::Log::Error(Engine::Format("Character not found `{0}`", hero));
}

/// Payouts without a picture aren't shown, but still sold.
void LobbyOfferForm::ShowContents() {
    GameUtils::DestroyAllChildren(*payoutContainer);
    for (const auto& payout : payouts) {
        const auto valuable = Orvex::Wallet::WalletManager::Singleton()->GetConfig(payout.ValuableId);
        const auto card = valuable.As<Configs::Cards::ACardConfig>();
        const auto* slot = card ? cardSlots.TryGet(card->SlotType()) : &contentSlot;
        if (valuable && slot) Engine::Copy(*slot, payoutContainer)->Show(payout);
    }
}

void LobbyOfferForm::ShowTimeLeft() {
    timerLabel->SetText(TimeController::ToShortFormattedTime(Offers()->GetOfferElapsedTime(*offer)));
}

void LobbyOfferForm::Buy() const {
    using namespace Consts;
    PurchasingService::Singleton()->PurchaseProduct(
        group->StoreIapId(), group->ProductId(), std::string(ProductType::LobbyOffer), std::string(Source::LobbyOffer),
        group->ProductId(), payouts, {{LobbyOffersController::ConfigIdKey, offer->Id()}});
}

}  // namespace UI::Forms
