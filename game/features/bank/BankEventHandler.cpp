/*
 * Turns purchases, watched videos and free offers into wallet entries, analytics records and
 * queued reward forms. Those events end in AddPayouts, which pays each item separately and then
 * reports the whole list under a source and subsource. Offers sold for a valuable must first be
 * paid for, and nothing is handed over if that fails. An emptied bag only gets its forms, as
 * BankController has already paid it out.
 */
#include "game/features/bank/BankEventHandler.h"

#include "engine/frame/Log.h"
#include "engine/values/Format.h"
#include "framework/events/EventRouter.h"
#include "framework/wallet/WalletManagerExtensions.h"
#include "game/app/ControllersLocator.h"
#include "game/features/bank/BankController.h"
#include "game/features/bank/BankEvents.h"
#include "game/meta/AnalyticsController.h"
#include "game/meta/CardConfigs.h"
#include "game/meta/rewards/RewardEvents.h"
#include "game/meta/rewards/RewardsController.h"
#include "game/shared/Consts.h"
#include "game/shared/EnumUtils.h"
#include "services/ads/AdvertisementEvents.h"
#include "services/bank/BankEvents.h"
#include "services/purchasing/PurchasingEvents.h"

namespace Contexts::Kernel::Controllers {

using namespace Orvex::Bank;
using Configs::Wallet::Currency;
using Orvex::Advertisement::RewardedVideoRewardedEvent;
using Orvex::EventRouting::EventRouter;
using Orvex::Purchasing::PurchaseSuccessEvent;
using Orvex::Wallet::Payout;
using Orvex::Wallet::WalletManager;

// Finds rewardsController before subscribing, because the handlers use it without a check.
void BankEventHandler::Subscribe() {
    rewardsController = ::Controllers::Get<RewardsController>();
    auto& router = *EventRouter::Singleton();
    // The event type is deduced from the handler's parameter, so a handler can't be registered for
    // the wrong event.
    const auto subscribe = [&]<class Event>(void (BankEventHandler::*handler)(const Event&)) {
        router.Subscribe<Event>(this, handler);
    };
    subscribe(&BankEventHandler::OnPurchased);
    subscribe(&BankEventHandler::OnValuableOfferClicked);
    subscribe(&BankEventHandler::OnVideoWatched);
    subscribe(&BankEventHandler::OnTakenForFree);
    subscribe(&BankEventHandler::OnBagEmptied);
}

void BankEventHandler::OnPurchased(const PurchaseSuccessEvent& event) {
    AddPayouts(event.Payouts, event.Source, event.SubSource);
}

void BankEventHandler::OnValuableOfferClicked(const ValuablePurchaseClickedEvent& event) {
    const auto& offer = event.OfferConfig->Name();
    const auto& id = event.ValuableId;
    const int price = event.ValuableQuantity;
    auto& wallet = *WalletManager::Singleton();
    // The price is taken before the goods are given. On failure every path below returns, so
    // neither payouts nor a success event follow.
    if (!Orvex::Wallet::TrySpend(wallet, id, price)) {
        Engine::Log::Warning(
            Engine::Format("Not enough '{0}' ({1} < {2})", id.Id(), Orvex::Wallet::GetCount(wallet, id), price));
        Currency currency{};
        // NotEnoughCurrencyEvent can name only a Currency, so a shortage of another valuable is
        // just logged.
        if (!EnumUtils::TryParse(id, currency)) return;
        return EventRouter::Singleton()->Publish(LobbyEvents::NotEnoughCurrencyEvent{
            .CurrencyType = currency,
            .Required = price,
            .Source = std::string(Consts::Source::BankOffer),
            .SubSource = offer});
    }
    ::Controllers::Get<AnalyticsController>()->TrackPayout(id, -price, Consts::Source::BankOffer, offer);
    AddPayouts(event.Payouts, Consts::Source::BankOffer, offer);
    // Comes after the payouts. DailyOffersController listens to it and marks a daily offer as
    // bought.
    EventRouter::Singleton()->PublishNoThrow(ValuablePurchaseSuccessEvent{event.OfferConfig});
}

// Records the use before paying, so the cooldown runs even if a payout then fails. A payout that
// raises AdsBagWatch can in turn fill the bag and lead to OnBagEmptied.
void BankEventHandler::OnVideoWatched(const RewardedVideoRewardedEvent& event) {
    ::Controllers::Get<BankController>()->UseAds(event.Placement);
    AddPayouts(event.Payouts, Consts::Source::BankAds, event.Placement);
}

// UseAds decides for itself whether the use was free; here only the source passed to AddPayouts
// differs from that of a watched video.
void BankEventHandler::OnTakenForFree(const AdsFreeRewardedEvent& event) {
    ::Controllers::Get<BankController>()->UseAds(event.Placement);
    AddPayouts(event.Payouts, Consts::Source::BankFree, event.Placement);
}

// Doesn't go through AddPayouts, which would add the same items to the wallet a second time. Each
// payout gets a form, whatever its kind.
void BankEventHandler::OnBagEmptied(const LobbyEvents::AdsBagWatchRewardedEvent& event) {
    for (const auto& payout : event.Payouts) {
        rewardsController->QueueSingleRewardForm(payout.ValuableId.Id(), payout.Quantity);
    }
}

// The span is a view of the event's list, not a copy, so it must be used up before the handler
// returns.
void BankEventHandler::AddPayouts(Payouts payouts, std::string_view source, const std::string& subsource) {
    const PayoutSourceInfo info{.Source = std::string(source), .Subsource = subsource};
    for (const auto& payout : payouts) {
        Engine::Log::Guard([&] { AddPayout(payout, info); });  // a failure must not withhold the others
    }
    ::Controllers::Get<AnalyticsController>()->TrackPayouts(payouts, source, subsource);
}

void BankEventHandler::AddPayout(const Payout& payout, const PayoutSourceInfo& info) {
    const auto& id = payout.ValuableId;
    auto& wallet = *WalletManager::Singleton();
    Orvex::Wallet::SetPayload(wallet, id, info);  // first: a bought chest opens within the next line and reads it
    Orvex::Wallet::AddCount(wallet, id, payout.Quantity);
    Currency currency{};
    // Only currencies and cards get a form here; other valuables are added without one. The parsed
    // currency is not used, only whether parsing succeeded.
    if (EnumUtils::TryParse(id, currency) || wallet.GetConfig<Configs::Cards::ACardConfig>(id)) {
        rewardsController->QueueSingleRewardForm(id.Id(), payout.Quantity);
    }
}

}  // namespace Contexts::Kernel::Controllers
