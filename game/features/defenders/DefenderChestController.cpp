/*
 * Runs the chest event as a state machine in the saved record, driven by a regular tick. While an
 * event is active, `TryAddCoins` turns elapsed time into coins; `StopEvent` ends the filling but
 * leaves coins and keys to the player; `EndEvent` hides the chest; `StartEvent` begins anew after
 * the cooldown. Coins are computed from dates, not counted by ticks, so time with the game closed
 * counts as well. `GetCoins` turns the coins into currency and keys, and `GetSmallChestReward`
 * checks the keys without spending them. `InitializeAsync` has to finish before `Start`, which
 * reads the loaded record.
 */
#include "game/features/defenders/DefenderChestController.h"

#include "framework/events/EventRouter.h"
#include "framework/persistence/PersistentDataManager.h"
#include "game/app/ControllersLocator.h"
#include "game/app/FeaturesController.h"
#include "game/app/TimeController.h"
#include "game/features/defenders/DefenderChestDataProvider.h"
#include "game/features/defenders/DefenderChestEvents.h"
#include "game/meta/AnalyticsController.h"
#include "game/meta/ArenasController.h"
#include "game/meta/rewards/CurrencyController.h"
#include "game/meta/rewards/RewardEvents.h"
#include "game/shared/CommonEvents.h"
#include "game/shared/Consts.h"
#include "services/ads/AdvertisementEvents.h"

#include <algorithm>

namespace Contexts::Kernel::Controllers {

using Configs::Features::FeatureId;
using Configs::Wallet::Currency;
using Engine::DateTime;
using Engine::TimeSpan;
using Orvex::Advertisement::RewardedVideoRewardedEvent;
using Orvex::EventRouting::EventRouter;

Engine::Task<> DefenderChestController::InitializeAsync() {
    timeController = ::Controllers::Get<TimeController>();
    arenasController = ::Controllers::Get<ArenasController>();
    rewardsController = ::Controllers::Get<RewardsController>();
    currencyController = ::Controllers::Get<CurrencyController>();
    featuresController = ::Controllers::Get<FeaturesController>();
    analyticsController = ::Controllers::Get<AnalyticsController>();
    EventRouter::Singleton()->Subscribe<CommonEvents::FeatureStatusChangedEvent>(
        this,
        [this](const CommonEvents::FeatureStatusChangedEvent& event) {
            if (event.Id != FeatureId::DefenderChest || !event.IsEnabled) return;
            analyticsController->TrackLiveOpsStart(Consts::Param::DefenderChest);
        },
        disposables);
    return Orvex::PersistentData::LoadOrResetAsync(persistentData);
}

void DefenderChestController::Start() {
    auto& data = persistentData->Data();
    if (!data.HasState) {
        // `StartEvent` saves the record, so the flag has to be set first to be stored with it.
        data.HasState = true;
        StartEvent();
    }
    // Those of a damaged record could grant a fortune, or take one away.
    data.CurrentCoins = std::clamp(data.CurrentCoins, 0, ChestCoinsMaxValue());
    // `GetCoins` adds keys without a limit, so there may be more than the last chest needs.
    // Cutting the surplus puts no small chest out of reach.
    data.CurrentKeys = std::clamp(data.CurrentKeys, 0, GetTotalKeys());
    auto& router = *EventRouter::Singleton();
    router.Subscribe<CommonEvents::RealtimeSecTick>(this, &DefenderChestController::OnRealtimeSecTick, disposables);
    // Handled here and not by the form, which may have closed while the player was watching the video.
    router.Subscribe<RewardedVideoRewardedEvent>(
        this,
        [this](const RewardedVideoRewardedEvent& event) {
            if (event.Placement == VideoPlacement) GetCoins(true, false);
        },
        disposables);
}

void DefenderChestController::Dispose() {
    // The handlers use `this`, so they must not outlive the controller.
    disposables.Dispose();
    ChangeCoinsCount.Clear();
}

const Configs::ChestInfo& DefenderChestController::GetMainChestInfo() const {
    return DataProviders::Get<DataProviders::DefenderChestDataProvider>()->GetData().ChestInfo();
}

const Configs::ArenaTipsInfo::ArenaChestSettings& DefenderChestController::Settings() const {
    return GetMainChestInfo().ArenaTipsInfo.GetInfo(Data().CurArena);
}

TimeSpan DefenderChestController::Cooldown() const {
    return TimeSpan::FromMinutes(GetMainChestInfo().ShowCoinditionInfo.CooldownMinutes);
}

bool DefenderChestController::IsFeatureEnabled() const {
    // With the feature on, this stays true after the time is up, until `EndEvent` sets `IsHidden`,
    // so the player can still collect what is left.
    return featuresController->IsEnabledFeature(FeatureId::DefenderChest) && !Data().IsHidden;
}

TimeSpan DefenderChestController::GetResetTimer() const {
    // The event stays active past its end date until the next tick stops it; `max` keeps the timer
    // from going negative in between.
    return IsActive() ? std::max(TimeSpan(), Data().DurationRemainDate - timeController->GetDateTime()) : TimeSpan();
}

std::optional<TimeSpan> DefenderChestController::TryGetTimeSpanToOvercap() const {
    const int missing = ChestCoinsMaxValue() - GetTotalCoin();
    if (!IsFeatureEnabled() || missing <= 0) return {};
    const int perStep = Settings().ValyeByTimeStep;
    // Rounds up, as a step that is only partly needed still takes its full time: 25 missing coins
    // at 10 per step give (25 + 9) / 10 = 3 steps.
    const int steps = (missing + perStep - 1) / perStep;
    return TimeSpan(TimeStep().Ticks() * steps);
}

int DefenderChestController::ActiveKeys() const {
    const auto coins = static_cast<float>(GetTotalCoin());
    // Multiplies first, then drops the fraction: with 50 base keys, 33 of 100 coins give 1650 /
    // 100 = 16.5, so 16 keys. A single coin gives 0.5, so no key at all.
    return static_cast<int>(
        static_cast<float>(GetMainChestInfo().BaseKeysCount) * coins / static_cast<float>(ChestCoinsMaxValue()));
}

bool DefenderChestController::SmallChestIsCollected(int index) const {
    // A chest without an entry hasn't been collected; `StartEvent` relies on this when it clears
    // the map.
    const bool* isCollected = Data().CollectedChests.TryGet(index);
    return isCollected && *isCollected;
}

int DefenderChestController::HasAnyActiveRewards() const {
    int count = 0;
    const auto& chests = GetTotalSmallChests();
    for (int i = 0; i < static_cast<int>(chests.size()); ++i) {
        count += !SmallChestIsCollected(i) && chests[i].ReqKeys <= CurrentKeys();
    }
    return count;
}

DefenderChestController::ActiveRewards DefenderChestController::GetActiveReards() {
    // Brings the coins up to date first, since both the amount and `ActiveKeys` depend on them.
    TryAddCoins();
    ActiveRewards rewards{GetTotalCoin(), {}};
    const auto& chests = GetTotalSmallChests();
    for (int i = 0; i < static_cast<int>(chests.size()); ++i) {
        // Counts the keys as if the chest had just been emptied: with 10 keys held and 16 in the
        // chest, a small chest for 25 is included, while `HasAnyActiveRewards` leaves it out.
        if (SmallChestIsCollected(i) || chests[i].ReqKeys > CurrentKeys() + ActiveKeys()) continue;
        rewards.Chests.push_back(chests[i]);
    }
    return rewards;
}

void DefenderChestController::OnRealtimeSecTick() {
    const auto now = timeController->GetDateTime();
    // Has to come first, as the comparisons below rely on the corrected dates.
    HandleClockSetBack(now);
    if (IsActive()) {
        // An event that ran out while the game was closed is stopped without adding its last
        // coins; `GetCoins` or `GetActiveReards` adds them later.
        now >= Data().DurationRemainDate ? StopEvent() : TryAddCoins();
    }
    if (IsFullyCollected()) EndEvent();  // the player isn't invited to an empty chest
    if (!IsActive() && Data().IsHidden && now >= Data().CooldownDate) StartEvent();
}

/// Limits each date to its usual distance from now, or the chest would be idle for as long as the clock was set back.
void DefenderChestController::HandleClockSetBack(DateTime now) {
    auto& data = persistentData->Data();
    const auto limit = [&](DateTime& date, TimeSpan maxDistance) {
        // Dates are only brought closer, not pushed back. With a duration of 60 minutes, an end at
        // 12:00 and a clock that now says 10:00, the end moves to 11:00.
        if (date <= now + maxDistance) return;
        date = now + maxDistance;
        persistentData->Save();
    };
    limit(data.DurationRemainDate, Duration());
    limit(data.CooldownDate, Cooldown());
    limit(data.NextCoinIncomeDate, TimeStep());
}

/// Adds the coins that have become due since the last call. None are earned after the end of the event.
void DefenderChestController::TryAddCoins() {
    auto& data = persistentData->Data();
    const auto until = std::min(timeController->GetDateTime(), data.DurationRemainDate);
    // The income date isn't moved while the chest is full, which is why `GetCoins` sets it anew.
    if (data.CurrentCoins >= ChestCoinsMaxValue() || until < data.NextCoinIncomeDate) return;
    // The stored date is itself a due step, hence the + 1: with 10-second steps and 25 seconds
    // past that date, 25 / 10 + 1 = 3 steps are due.
    const auto steps = (until - data.NextCoinIncomeDate).Ticks() / TimeStep().Ticks() + 1;
    const auto coins = data.CurrentCoins + steps * Settings().ValyeByTimeStep;
    // Clamped before narrowing to int, as a long absence can yield far more than the chest holds.
    data.CurrentCoins = static_cast<int>(std::clamp<std::int64_t>(coins, 0, ChestCoinsMaxValue()));
    // Once the event is over, `until` is its end date, so the next date lies beyond it: later
    // calls add nothing, and `IsFullyCollected` sees that no income is outstanding.
    data.NextCoinIncomeDate = until + TimeStep();
    SaveCoins();
}

void DefenderChestController::StartEvent() {
    const auto now = timeController->GetDateTime();
    auto& data = persistentData->Data();
    data.IsHidden = false;
    data.IsActive = true;
    // Has to come before `TimeStep()`, which reads the settings of this arena.
    data.CurArena = arenasController->CurArena();
    data.DurationRemainDate = now + Duration();
    data.NextCoinIncomeDate = now + TimeStep();
    data.CurrentCoins = 0;
    data.CurrentKeys = 0;
    data.lastChestProgress = 0;
    data.CollectedChests.clear();
    SaveCoins();
    ChangeState.CallAll(true);
}

bool DefenderChestController::IsFullyCollected() const {
    const auto& data = Data();
    // After the event, a next date at or before its end means that coins were earned but not yet
    // added, even if `CurrentCoins` is 0.
    const bool isAnyCoinLeft = data.CurrentCoins > 0 || data.NextCoinIncomeDate <= data.DurationRemainDate;
    return !data.IsActive && !data.IsHidden && !isAnyCoinLeft && HasAnyActiveRewards() == 0;
}

/// Called when the event's time is up. What is left waits for the player's next visit, whenever that is.
void DefenderChestController::StopEvent() {
    if (IsFeatureEnabled()) {
        analyticsController->TrackLiveOpsFinish(Consts::Param::DefenderChest, Consts::Value::ByTime);
    }
    auto& data = persistentData->Data();
    data.CooldownDate = timeController->GetDateTime() + Cooldown();
    // `IsHidden` stays false and the coins and keys are kept, so the player can still empty the
    // chest until `EndEvent`.
    data.IsActive = false;
    persistentData->Save();
}

void DefenderChestController::EndEvent() {
    auto& data = persistentData->Data();
    // Keeps the tick from ending the event again and lets it start the next one after the
    // cooldown.
    data.IsHidden = true;
    data.CurrentCoins = data.CurrentKeys = 0;
    // Replaces the date set by `StopEvent`: a player who collects the rest an hour late waits the
    // full cooldown from then.
    data.CooldownDate = timeController->GetDateTime() + Cooldown();
    persistentData->Save();
    ChangeState.CallAll(false);
}

bool DefenderChestController::GetCoins(bool x2Active, bool forHard) {
    const std::string source(Consts::Source::DefenderChest);
    // The price is charged before anything changes, so a failed payment leaves the chest as it
    // was. Only `x2Active` decides the multiplier; the rewarded video passes it without `forHard`.
    if (forHard && !currencyController->TrySpend(Currency::Hard, HardPrice(), source, "")) {
        EventRouter::Singleton()->PublishNoThrow(
            LobbyEvents::NotEnoughCurrencyEvent{Currency::Hard, HardPrice(), source, ""});
        return false;
    }
    TryAddCoins();  // otherwise those of an event that has just ended would be lost
    CollectionBegins.CallAll();
    auto& data = persistentData->Data();
    currencyController->AddCount(Currency::Soft, data.CurrentCoins * (x2Active ? 2 : 1), source, "");
    // Has to precede the reset of the coins, from which `ActiveKeys` is computed.
    data.CurrentKeys += ActiveKeys();
    data.CurrentCoins = 0;
    // The date may have stood still while the chest was full; if it were kept, the next tick would
    // pay for all that time at once.
    data.NextCoinIncomeDate = timeController->GetDateTime() + TimeStep();
    SaveCoins();
    return true;
}

void DefenderChestController::GetSmallChestReward(int index) {
    const auto& chests = GetTotalSmallChests();
    if (index < 0 || index >= static_cast<int>(chests.size())) return;
    const auto& chest = chests[static_cast<std::size_t>(index)];
    if (SmallChestIsCollected(index) || chest.ReqKeys > CurrentKeys()) return;
    // Marked and saved before the rewards are granted, so that a repeated call stops at the check
    // above.
    persistentData->Data().CollectedChests[index] = true;
    persistentData->Save();
    CollectRewards(chest.rewards, 0);
}

void DefenderChestController::CollectRewards(const RewardsController::Rewards& rewards, int coins) {
    const std::string source(Consts::Source::DefenderChest);
    // Isn't awaited, so this method may return before the rewards have been applied.
    rewardsController->ApplyRewardsAsync(rewards, source, std::string(Consts::Source::DefenderSmallChest)).Forget();
    if (coins > 0) currencyController->AddCount(Currency::Soft, coins, source, "");
}

void DefenderChestController::SetIsFirstShown(bool value) {
    persistentData->Data().IsFirstShown = value;
    persistentData->Save();
}

void DefenderChestController::SetLastChestProgress(float value) {
    persistentData->Data().lastChestProgress = value;
    persistentData->Save();
}

void DefenderChestController::AddCoins(int value) {
    persistentData->Data().CurrentCoins = value;
    SaveCoins();
}

void DefenderChestController::AddKeys(int value) {
    persistentData->Data().CurrentKeys += value;
    SaveCoins();
}

void DefenderChestController::SaveCoins() {
    // The new amount is stored before the listeners hear of it.
    persistentData->Save();
    ChangeCoinsCount.CallAll(GetTotalCoin());
    EventRouter::Singleton()->PublishNoThrow(LobbyEvents::DefenderChestCoinsChangedEvent{});
}

}  // namespace Contexts::Kernel::Controllers
