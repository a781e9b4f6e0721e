/*
 * Draws the daily offers, saves them and copies them into the shop's offer objects. The saved
 * record is the source of truth: each change is made there first, then ApplyOffers brings the
 * objects into line and announces it. EnsureTodaysOffers chooses between reusing the record and
 * drawing anew. It runs at the start and whenever the bank service or the bank feature changes
 * state, since either may not be ready the first time.
 */
#include "game/features/bank/DailyOffersController.h"

#include "framework/events/EventRouter.h"
#include "framework/persistence/PersistentDataManager.h"
#include "framework/wallet/WalletManager.h"
#include "game/app/ControllersLocator.h"
#include "game/app/TimeController.h"
#include "game/features/bank/BankController.h"
#include "game/features/bank/BankEvents.h"
#include "game/meta/rewards/RewardsController.h"
#include "game/shared/CommonEvents.h"
#include "game/shared/RandUtils.h"
#include "services/bank/BankEvents.h"
#include "services/bank/BankService.h"

#include <algorithm>

namespace Contexts::Kernel::Controllers {

using Configs::Bank::IGeneratedDailyOffer;
using Orvex::Bank::BankService;
using Orvex::Bank::ValuablePurchaseSuccessEvent;
using Orvex::EventRouting::EventRouter;

Engine::Task<> DailyOffersController::InitializeAsync() {
    timeController = ::Controllers::Get<TimeController>();
    bankController = ::Controllers::Get<BankController>();
    rewardsController = ::Controllers::Get<RewardsController>();
    auto& router = *EventRouter::Singleton();
    router.Subscribe<ValuablePurchaseSuccessEvent>(this, &DailyOffersController::OnBought, disposables);
    router.Subscribe<CommonEvents::FeatureStatusChangedEvent>(
        this,
        [this](const CommonEvents::FeatureStatusChangedEvent& event) {
            // The new status is not read from the event, because EnsureTodaysOffers asks for it.
            if (event.Id == Configs::Features::FeatureId::Bank) EnsureTodaysOffers();
        },
        disposables);
    return Orvex::PersistentData::LoadOrResetAsync(persistentData);
}

void DailyOffersController::Start() {
    // Subscribes before the direct call below: that call serves a service that is already
    // initialized, and the subscription one that becomes so later.
    disposables.Add(BankService::Singleton()->StateChanged().Subscribe(this, [this](auto) { EnsureTodaysOffers(); }));
    EnsureTodaysOffers();
}

void DailyOffersController::EnsureTodaysOffers() {
    if (!bankController->IsEnabledFeature() || !BankService::Singleton()->IsInitialized()) return;
    const auto& record = persistentData->Data();
    const auto isKnown = [](const auto& offer) {
        return Orvex::Wallet::WalletManager::Singleton()->ContainsConfig(offer.second.PayoutId);
    };
    // An empty record of today also passes the check below, because all_of is true for no
    // elements, so it is kept and not drawn again.
    const bool isToday = record.OfferDate == timeController->GetDateTime().Date();
    // The record may name cards of another version of the game. They can't be handed over, so they mustn't be sold.
    if (isToday && std::ranges::all_of(record.Offers, isKnown)) return ApplyOffers();
    // One unknown item is enough to replace all the offers, and the new record has none of them
    // marked as bought.
    GenerateRandomOffers();
}

void DailyOffersController::GenerateRandomOffers() {
    auto& record = persistentData->Data();
    // Starts from nothing, so an offer that gets no item below has no entry and ApplyOffers
    // disables it.
    record.Offers = {};
    record.OfferDate = timeController->GetDateTime().Date();
    for (const auto& offer : BankService::Singleton()->GetOffers<IGeneratedDailyOffer>()) {
        const auto& item = offer->Item();
        const int count = RandUtils::RangeInclusive(item.Min, item.Max);
        const auto id = rewardsController->GetRandomShopRewardId(item.Variant);
        // With Min 0 and Max 2, the count may be 0, 1 or 2. A draw of 0 leaves the offer out for
        // the day, as does finding no reward for the variant.
        if (id && count > 0) record.Offers[offer->DailyOfferId()] = {.PayoutId = *id, .PayoutCount = count};
    }
    persistentData->Save();
    ApplyOffers();
}

/// Sets every property of each offer, because the same objects serve for many days, and in tests for many players.
void DailyOffersController::ApplyOffers() {
    for (const auto& offer : BankService::Singleton()->GetOffers<IGeneratedDailyOffer>()) {
        const auto* savedOffer = persistentData->Data().Offers.TryGet(offer->DailyOfferId());
        offer->SetEnabled(savedOffer != nullptr);
        offer->SetBought(savedOffer && savedOffer->IsBought);
        // This also sets the price of an offer sold for currency, which is the cost per item times
        // the quantity: 4 items at 10 each cost 40.
        offer->SetPayout(
            savedOffer ? Configs::Bank::PayoutData(savedOffer->PayoutId, savedOffer->PayoutCount)
                       : Configs::Bank::PayoutData());
    }
    // Published once after the loop, so that listeners find all the offers up to date.
    EventRouter::Singleton()->PublishNoThrow(LobbyEvents::DailyOffersChangedEvent());
}

void DailyOffersController::OnBought(const ValuablePurchaseSuccessEvent& event) {
    // The event is raised for ordinary offers too; for these the cast gives null and nothing
    // changes.
    const auto offer = event.OfferConfig.As<IGeneratedDailyOffer>();
    auto* savedOffer = offer ? persistentData->Data().Offers.TryGet(offer->DailyOfferId()) : nullptr;
    if (!savedOffer) return;
    // The pointer leads into the record itself, so this changes what Save writes. ApplyOffers then
    // passes the mark on to the offer object.
    savedOffer->IsBought = true;
    persistentData->Save();
    ApplyOffers();
}

}  // namespace Contexts::Kernel::Controllers
