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

/// A recurring event: a chest that fills with coins over time. Emptying it also gives keys, the more the fuller it was,
/// and keys open small chests. At the end, the player gets what is left, and the next event follows after a cooldown.
class DefenderChestController final : public Engine::Object,
                                      public ::Controllers::IController,
                                      public ::Controllers::IStartableController,
                                      public Orvex::IDisposable {
public:
    using SmallChests = std::vector<Configs::SmallChest>;

    /// The placement of the videos that double the collected coins.
    static constexpr auto VideoPlacement = "defender_chest";

    Engine::Task<> InitializeAsync() override;
    void Start() override;
    void Dispose() override;

    /// Called with true when an event begins, and with false when nothing is left of a finished one.
    Engine::Signal<bool> ChangeState;
    /// Called with the new number of coins in the chest.
    Engine::Signal<int> ChangeCoinsCount;
    /// Called just before the coins are taken out of the chest.
    Engine::Signal<> CollectionBegins;

    /// Whether the chest is available to the player.
    bool IsFeatureEnabled() const;
    bool IsActive() const { return Data().IsActive; }
    /// Time until the end of the event; zero afterwards.
    Engine::TimeSpan GetResetTimer() const;
    /// Time until the chest is full; empty if it is full or unavailable.
    std::optional<Engine::TimeSpan> TryGetTimeSpanToOvercap() const;

    const Configs::ChestInfo& GetMainChestInfo() const;
    int HardPrice() const { return GetMainChestInfo().HardX2Price; }
    int GetTotalCoin() const { return Data().CurrentCoins; }
    int ChestCoinsMaxValue() const { return Settings().TotalCoin; }
    /// The keys that the coins in the chest would give, in addition to `CurrentKeys`.
    int ActiveKeys() const;
    int CurrentKeys() const { return Data().CurrentKeys; }

    const SmallChests& GetTotalSmallChests() const { return Settings().SmallChestsInfo; }
    /// The keys needed for the last small chest.
    int GetTotalKeys() const { return GetTotalSmallChests().back().ReqKeys; }
    bool SmallChestIsCollected(int index) const;
    /// The number of small chests that the player can open now.
    int HasAnyActiveRewards() const;

    struct ActiveRewards {
        int Coins = 0;
        SmallChests Chests;
    };
    /// What the player would get if the event ended now.
    ActiveRewards GetActiveReards();

    /// Empties the chest. Returns false, and takes nothing, if the player can't afford to double the coins.
    bool GetCoins(bool x2Active, bool forHard);
    void GetSmallChestReward(int index);
    /// Grants what is left of a finished event. Call `EndEvent` afterwards.
    void CollectRewards(const RewardsController::Rewards& rewards, int coins);
    void EndEvent();

    // State of the form that is saved.
    bool IsFirstShown() const { return Data().IsFirstShown; }
    void SetIsFirstShown(bool value);
    float LastChestProgress() const { return Data().lastChestProgress; }
    void SetLastChestProgress(float value);

    // For tutorials.
    void ResetState() { StartEvent(); }
    /// Sets the number of coins, whatever it was.
    void AddCoins(int value);
    void AddKeys(int value);

private:
    const Persistent::DefenderChestPersistentData& Data() const { return persistentData->Data(); }
    /// The settings of the arena in which the event began, so that the chest doesn't change its size during the event.
    const Configs::ArenaTipsInfo::ArenaChestSettings& Settings() const;
    Engine::TimeSpan TimeStep() const { return Engine::TimeSpan::FromSeconds(Settings().TimeStepSec); }
    Engine::TimeSpan Duration() const { return Engine::TimeSpan::FromMinutes(GetMainChestInfo().DurationIntervalMin); }
    Engine::TimeSpan Cooldown() const;

    void OnRealtimeSecTick();
    void HandleClockSetBack(Engine::DateTime now);
    void TryAddCoins();
    /// Whether the event is over and the player has taken everything.
    bool IsFullyCollected() const;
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
