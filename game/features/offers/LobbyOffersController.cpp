/*
 * Settles which group's contents and price a lobby offer has for this player, and saves the
 * outcome so that it stays stable during a run. `GetOfferGroupConfig` chooses the group, and
 * `GetCachedPayouts` draws its contents on first use. A purchase completes the offer's live event.
 * When live events start, complete, are cancelled or are removed, `OnLiveOpsChanged` erases the
 * records of offers that aren't running, so that their next run is settled afresh.
 */
#include "game/features/offers/LobbyOffersController.h"

#include "engine/frame/DeviceTime.h"
#include "engine/values/Format.h"
#include "framework/core/Trace.h"
#include "framework/events/EventRouter.h"
#include "framework/persistence/PersistentDataManager.h"
#include "framework/time/Horlan.h"
#include "framework/time/LiveOpsScheduler.h"
#include "framework/wallet/WalletManager.h"
#include "game/app/ControllersLocator.h"
#include "game/app/TimeController.h"
#include "game/features/offers/LobbyOffersDataProvider.h"
#include "game/features/offers/OfferEvents.h"
#include "game/meta/rewards/RewardsController.h"
#include "game/shared/Consts.h"
#include "game/shared/RandUtils.h"
#include "services/purchasing/PurchasingService.h"

#include <algorithm>

namespace Contexts::Kernel::Controllers {

using namespace Orvex::HorlanLoop::LiveOps;
using Orvex::EventRouting::EventRouter;
using Orvex::Purchasing::PurchaseSuccessEvent;
using Orvex::Purchasing::PurchasingService;

namespace {

namespace Trace = Orvex::Core::Logging::Trace;

constexpr std::string_view Tag = "LobbyOffersController";

// Returns a reference, since `OnPurchased` compares an iterator from one call with the end from
// another.
const auto& AllOffers() { return ::DataProviders::Get<::DataProviders::LobbyOffersDataProvider>()->Offers(); }

/// By the device's clock.
double DaysSinceFirstVisit() {
    const auto& visits = ::Controllers::Get<TimeController>()->GetVisitDates();
    // The result keeps its fraction: 1.5 days don't match a filter whose `maxRet` is 1.
    return (Engine::DeviceTime::UtcNow() - (visits.empty() ? Engine::DateTime() : visits.front())).TotalDays();
}

}  // namespace

Engine::Task<> LobbyOffersController::InitializeAsync() {
    return Orvex::PersistentData::LoadOrResetAsync(persistentData);
}

void LobbyOffersController::Start() {
    auto& router = *EventRouter::Singleton();
    router.Subscribe<LiveOpsStartedEvent>(this, &LobbyOffersController::OnLiveOpsChanged, disposables);
    router.Subscribe<LiveOpsCompletedEvent>(this, &LobbyOffersController::OnLiveOpsChanged, disposables);
    router.Subscribe<LiveOpsCancelledEvent>(this, &LobbyOffersController::OnLiveOpsChanged, disposables);
    router.Subscribe<LiveOpsRemovedEvent>(this, &LobbyOffersController::OnLiveOpsChanged, disposables);
    router.Subscribe<PurchaseSuccessEvent>(this, &LobbyOffersController::OnPurchased, disposables);
    OnLiveOpsChanged();  // some may have expired while the game was closed
}

std::vector<Engine::Ref<LobbyOffersController::Offer>> LobbyOffersController::GetRunningOffers() const {
    // This is a copy, so the filter below doesn't remove offers from the configuration.
    auto offers = AllOffers();
    std::erase_if(offers, [](const auto& offer) { return !IsRunning(*offer); });
    return offers;
}

bool LobbyOffersController::IsRunning(const Offer& offer) {
    return LiveOpsScheduler::Singleton()->GetState(offer.LiveOpsId()) == LiveOpsState::Started;
}

// Despite its name, this gives the time left until the slot ends, or a default span if the offer
// isn't running. The check comes first because the slot is dereferenced without a test of its own.
Engine::TimeSpan LobbyOffersController::GetOfferElapsedTime(const Offer& offer) {
    if (!IsRunning(offer)) return {};
    const auto now = Orvex::HorlanLoop::Horlan::Singleton()->UtcNow();
    return LiveOpsScheduler::Singleton()->TryGetSlot(offer.LiveOpsId())->EndDateTime - now;
}

bool LobbyOffersController::IsOfferShown(const Offer& offer) const {
    // `TryGet` only looks, whereas the `[]` of the other methods adds a record for an offer that
    // has none.
    const auto* savedOffer = persistentData->Data().Offers.TryGet(offer.Id());
    return savedOffer && savedOffer->IsShown;
}

void LobbyOffersController::MakeOfferShown(const Offer& offer) {
    if (!IsRunning(offer)) return;  // it has been bought or has expired: the next run starts afresh
    persistentData->Data().Offers[offer.Id()].IsShown = true;
    persistentData->Save();
}

Engine::Ref<LobbyOffersController::Group> LobbyOffersController::GetOfferGroupConfig(const Offer& offer) {
    // Adds the record if there is none. The reference lets the choice below be written straight
    // into it.
    auto& savedGroupId = persistentData->Data().Offers[offer.Id()].Group;
    const auto& groups = offer.Groups();
    if (groups.empty()) return {};
    const auto savedGroup = std::ranges::find(groups, savedGroupId, [](const auto& group) { return group->Id(); });
    // A saved choice holds even if the player's average payment or days have since left the bounds
    // of its filter. If the offer no longer lists that group, a new one is chosen.
    if (savedGroup != groups.end()) return *savedGroup;
    const double days = DaysSinceFirstVisit();
    const auto matching = std::ranges::find_if(groups, [&](const auto& group) {
        const auto& filter = *group->Filter();
        const auto bill = PurchasingService::Singleton()->GetAverageBill(filter.AvgBillDays());
        return filter.Match(static_cast<float>(bill.ToDouble()), days);
    });
    // The fallback isn't saved. The filters are tried again at the next call, and a player who
    // matches a group by then keeps that one for the rest of the run.
    if (matching == groups.end()) return groups.back();
    savedGroupId = (*matching)->Id();
    persistentData->Save();
    return *matching;
}

std::vector<Orvex::Wallet::Payout> LobbyOffersController::GetCachedPayouts(const Offer& offer, const Group& group) {
    auto& savedOffer = persistentData->Data().Offers[offer.Id()];
    const auto isKnown = [](const auto& reward) {  // the record may come from a version with other cards
        return Orvex::Wallet::WalletManager::Singleton()->ContainsConfig(reward.first);
    };
    // The group is compared because the unsaved fallback can give way to a matching group during a
    // run, and the contents have to belong to the group in use. A draw that came out empty is
    // repeated at the next call.
    if (savedOffer.Rewards.empty() || savedOffer.RewardsGroup != group.Id() ||
        !std::ranges::all_of(savedOffer.Rewards, isKnown)) {
        savedOffer.Rewards = DrawRewards(group);
        savedOffer.RewardsGroup = group.Id();
        persistentData->Save();
    }
    // Built from the record and not from the group, so repeated calls list the same random items
    // until the record is redrawn or erased.
    std::vector<Orvex::Wallet::Payout> payouts;
    for (const auto& [id, count] : savedOffer.Rewards) payouts.push_back({.ValuableId = id, .Quantity = count});
    return payouts;
}

Configs::Chests::ChestRewards LobbyOffersController::DrawRewards(const Group& group) {
    const auto rewards = ::Controllers::Get<RewardsController>();
    Configs::Chests::ChestRewards drawn;
    // The fixed payouts come first because they are assigned, while random items are added: 5
    // fixed and 3 drawn of the same id give 8. In the opposite order, the 5 would replace the 3.
    for (const auto& payout : group.Payouts()) drawn[payout.ValuableId.Id()] = payout.Quantity;
    for (const auto& item : group.RandomItems()) {
        auto id = rewards->GetRandomShopRewardId(item.Variant);
        // A paid offer must be complete: other equipment replaces capes, for example, until the player can have them.
        if (!id) id = rewards->GetRandomShopRewardId(Configs::Chests::ChestItemVariant::AnyEquip);
        if (id) {
            drawn[*id] += RandUtils::RangeInclusive(item.Min, item.Max);
        } else {
            Trace::Fatal(Tag, Engine::Format("Reward with variant '{0}' not found.", item.Variant));
        }
    }
    return drawn;
}

/// Forgets everything that was settled for offers that have ended.
void LobbyOffersController::OnLiveOpsChanged() {
    for (const auto& offer : AllOffers()) {
        // Erasing the record drops the group, the drawn contents and the shown mark together. It
        // is saved only if there was something to erase.
        if (!IsRunning(*offer) && persistentData->Data().Offers.erase(offer->Id())) persistentData->Save();
    }
    // Published even if nothing was erased, since an offer that has just started changes the list
    // too. It comes after the loop so that listeners don't find records of ended runs.
    EventRouter::Singleton()->PublishNoThrow(LobbyEvents::LobbyOffersChangedEvent());
}

/// Ends the bought offer; `BankEventHandler` pays it out.
void LobbyOffersController::OnPurchased(const PurchaseSuccessEvent& event) {
    // Purchases of other product types arrive here as well and aren't errors.
    if (event.ProductType != Consts::ProductType::LobbyOffer) return;
    const auto* id = event.Payload.TryGet(ConfigIdKey);
    const auto offer = std::ranges::find(AllOffers(), id ? *id : "", [](const auto& each) { return each->Id(); });
    if (offer == AllOffers().end()) {
        // The message names the id if the payload has one, or else the key that it lacks.
        return Trace::Fatal(
            Tag, Engine::Format("The '{0}' is not exists in {1}.", id ? *id : ConfigIdKey, event.StoreIapId.Id()));
    }
    // A late confirmation of an old purchase must not end a run that is still to come.
    if (IsRunning(**offer)) LiveOpsScheduler::Singleton()->Complete((*offer)->LiveOpsId());
}

}  // namespace Contexts::Kernel::Controllers
