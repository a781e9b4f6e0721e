#pragma once

#include "engine/objects/Signal.h"
#include "framework/core/CompositeDisposable.h"
#include "framework/core/IDisposable.h"
#include "game/app/IController.h"
#include "game/features/defenders/DefenderChestConfig.h"
#include "game/features/defenders/DefenderChestPersistentData.h"
#include "game/meta/rewards/RewardsController.h"

#include <optional>
#include <vector>

namespace Contexts::Kernel::Controllers {

class AnalyticsController;
class ArenasController;
class CurrencyController;
class FeaturesController;
class TimeController;

/// An event that repeats itself: a chest fills with coins by the clock. Who empties it also gets keys, the more the
/// fuller it was, and keys open small chests. When the time is over, what is left is handed over, and after a rest it
/// begins anew.
class DefenderChestController final : public Engine::Object,
                                      public ::Controllers::IController,
                                      public ::Controllers::IStartableController,
                                      public Orvex::IDisposable {
public:
    using SmallChests = std::vector<Configs::SmallChest>;

    /// Of the videos that double a collection.
    static constexpr auto VideoPlacement = "defender_chest";

    Engine::Task<> InitializeAsync() override;
    void Start() override;
    void Dispose() override;

    /// An event has begun (true), or nothing is left of a finished one.
    Engine::Signal<bool> ChangeState;
    /// Told what the chest holds now.
    Engine::Signal<int> ChangeCoinsCount;
    /// The coins are about to leave the chest.
    Engine::Signal<> CollectionBegins;

    /// Whether the chest is offered.
    bool IsFeatureEnabled() const;
    bool IsActive() const { return Data().IsActive; }
    /// Until the event's end; zero from there on.
    Engine::TimeSpan GetResetTimer() const;
    /// Nothing when it is full, or not offered.
    std::optional<Engine::TimeSpan> TryGetTimeSpanToOvercap() const;

    const Configs::ChestInfo& GetMainChestInfo() const;
    int HardPrice() const { return GetMainChestInfo().HardX2Price; }
    int GetTotalCoin() const { return Data().CurrentCoins; }
    int ChestCoinsMaxValue() const { return Settings().TotalCoin; }
    /// What the coins in the chest would give, above those that the player has.
    int ActiveKeys() const;
    int CurrentKeys() const { return Data().CurrentKeys; }

    const SmallChests& GetTotalSmallChests() const { return Settings().SmallChestsInfo; }
    /// The length of the way.
    int GetTotalKeys() const { return GetTotalSmallChests().back().ReqKeys; }
    bool SmallChestIsCollected(int index) const;
    /// How many small chests the player could open now.
    int HasAnyActiveRewards() const;

    struct ActiveRewards {
        int Coins = 0;
        SmallChests Chests;
    };
    /// What would be handed over now.
    ActiveRewards GetActiveReards();

    /// Empties the chest. False, and nothing is taken, when twice the coins can't be paid.
    bool GetCoins(bool x2Active, bool forHard);
    void GetSmallChestReward(int index);
    /// What a finished event has left. `EndEvent` follows.
    void CollectRewards(const RewardsController::Rewards& rewards, int coins);
    void EndEvent();

    // What the screen remembers.
    bool IsFirstShown() const { return Data().IsFirstShown; }
    void SetIsFirstShown(bool value);
    float LastChestProgress() const { return Data().lastChestProgress; }
    void SetLastChestProgress(float value);

    // For lessons.
    void ResetState() { StartEvent(); }
    /// As many as that, whatever there was.
    void AddCoins(int value);
    void AddKeys(int value);

private:
    const Persistent::DefenderChestPersistentData& Data() const { return persistentData->Data(); }
    /// Those of the arena in which the event began: the chest doesn't change its size under the player's eyes.
    const Configs::ArenaTipsInfo::ArenaChestSettings& Settings() const;
    Engine::TimeSpan TimeStep() const { return Engine::TimeSpan::FromSeconds(Settings().TimeStepSec); }
    Engine::TimeSpan Duration() const { return Engine::TimeSpan::FromMinutes(GetMainChestInfo().DurationIntervalMin); }
    Engine::TimeSpan Cooldown() const;

    void OnRealtimeSecTick();
    void FollowClockThatWasSetBack(Engine::DateTime now);
    void TryAddCoins();
    /// The event is over, and the player has taken all of it.
    bool IsSpent() const;
    void StartEvent();
    void StopEvent();
    void SaveCoins();

    Engine::Ref<TimeController> timeController;
    Engine::Ref<ArenasController> arenasController;
    Engine::Ref<RewardsController> rewardsController;
    Engine::Ref<CurrencyController> currencyController;
    Engine::Ref<FeaturesController> featuresController;
    Engine::Ref<AnalyticsController> analyticsController;
    Engine::Ref<Persistent::DefenderChestPersistentDataProvider> persistentData;
    Orvex::Core::CompositeDisposable disposables;
};

}  // namespace Contexts::Kernel::Controllers
