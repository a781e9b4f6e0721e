#include "ui/bank/LobbyBankForm.h"

#include "engine/scene/Copy.h"
#include "framework/core/Trace.h"
#include "framework/wallet/WalletManagerExtensions.h"
#include "game/app/ControllersLocator.h"
#include "game/features/bank/BankController.h"
#include "game/features/bank/BankEvents.h"
#include "game/shared/CommonEvents.h"
#include "services/ads/AdvertisementEvents.h"
#include "ui/bank/OfferItem.h"
#include "ui/lobby/LobbyEvents.h"

#include <algorithm>

namespace UI::Forms {

using namespace Configs::Bank;
using Configs::Wallet::Score;

namespace {

auto Bank() { return ::Controllers::Get<Contexts::Kernel::Controllers::BankController>(); }

}  // namespace

void LobbyBankForm::FormOpening() {
    if (!Bank()->IsEnabledFeature()) return Close();
    BankForm::FormOpening();
    Subscribe<LobbyEvents::DailyOffersChangedEvent>([this] { RebuildDailyOffers(); });
    Subscribe<LobbyEvents::SelectBankGroupEvent>(
        [this](const LobbyEvents::SelectBankGroupEvent& event) { ScrollTo(event.Group); });
    Subscribe<CommonEvents::AdsUsedEvent>([this] { RefreshVideos(); });
    Subscribe<CommonEvents::RealtimeSecTick>([this] { RefreshVideos(); });
    Subscribe<Orvex::Advertisement::RewardedVideoReadyEvent>([this] { RefreshVideos(); });
    Subscribe<Orvex::Wallet::ValuableChangedEvent>([this](const Orvex::Wallet::ValuableChangedEvent& event) {
        if (event.ValuableId == Score::AdsBagWatch) ShowBag();
    });
    ShowBag();
}

/// Marks the free videos: a click on such an offer pays out without showing one.
void LobbyBankForm::BeforeCreateOfferItems(const Offers& offers) {
    for (const auto& offer : offers) {
        if (const auto video = offer.As<AdsOfferConfig>()) video->SetIsFree(Bank()->IsAdsFree(video->Name()));
    }
}

/// Four daily offers, as in the first arena, are shown in two columns instead of three.
void LobbyBankForm::AfterCreateOfferItems(const Offers&) {
    const auto isDaily = [this](const auto& item) {
        return item->GetGameObject().Parent() == &dailyOffersContainer->GetGameObject();
    };
    const bool isSquare = std::ranges::count_if(Items(), isDaily) == 4;
    dailyOffersContainer->SetConstraint(Engine::GridConstraint::FixedColumnCount, isSquare ? 2 : 3);
}

/// Only watched videos fill the bag, not free offers.
void LobbyBankForm::PostProcessPayouts(const BaseOfferItem& item, Payouts& payouts) {
    const auto video = item.Config().As<Orvex::Bank::BaseAdsOfferConfig>();
    if (!video || !video->IsFree()) return;
    std::erase_if(payouts, [](const auto& payout) { return payout.ValuableId == Score::AdsBagWatch; });
}

Engine::Ref<Orvex::Bank::BaseOfferItem> LobbyBankForm::CreateOfferItem(BaseOfferConfig& offer) {
    const auto* offerConfig = dynamic_cast<const IOfferConfig*>(&offer);
    const auto shelf = offerConfig ? FindShelf(offerConfig->Group()) : Shelf();
    if (shelf) return Engine::Copy(offer.ItemTemplate(), shelf);
    Orvex::Core::Logging::Trace::Fatal("LobbyBankForm", "Can't create offer item: " + offer.Name());
    return {};
}

LobbyBankForm::Shelf LobbyBankForm::FindShelf(BankGroup group) const {
    switch (group) {
        case BankGroup::DailyOffer:
            return &dailyOffersContainer->GetGameObject();
        case BankGroup::Chests:
            return chestsOffersContainer;
        case BankGroup::Coins:
            return coinsOffersContainer;
        case BankGroup::Emeralds:
            return emeraldsOffersContainer;
        case BankGroup::AdvertisingPack:
            return advertisementPackContainer;
        case BankGroup::DailyRefresh:
            return daylyRefreshContainer;
    }
    return {};
}

void LobbyBankForm::RebuildDailyOffers() {
    RemoveOfferItems([](const auto& item) { return !!item.Config().template As<IGeneratedDailyOffer>(); });
    CreateOfferItems(
        [](const auto& offer) { return offer.IsEnabled() && dynamic_cast<const IGeneratedDailyOffer*>(&offer); });
}

void LobbyBankForm::RefreshVideos() {
    for (const auto& item : Items()) {
        if (const auto offer = item.As<OfferItem>()) offer->SetupAdsOffer();
    }
}

void LobbyBankForm::ShowBag() {
    const auto bag = Bank()->GetAdsPackOfferConfig();
    if (!bag) return;
    const int watched = Orvex::Wallet::GetCount(*Orvex::Wallet::WalletManager::Singleton(), Score::AdsBagWatch);
    for (const auto& item : Items()) {
        if (const auto pack = item.As<AdvertisementPack>()) pack->UpdateProgress(watched, bag->BagCapacity());
    }
}

void LobbyBankForm::ScrollTo(BankGroup group) {
    if (const auto* pivot = pivots.TryGet(group)) scroller->RequestAutoScroll(*pivot);
}

}  // namespace UI::Forms
