#pragma once

#include "framework/core/CompositeDisposable.h"
#include "framework/core/IDisposable.h"
#include "game/app/IController.h"
#include "game/features/quests/QuestsConfig.h"
#include "game/features/quests/QuestsPersistentData.h"
#include "game/meta/rewards/RewardsController.h"

#include <map>
#include <string>
#include <vector>

namespace Contexts::Kernel::Controllers {

class AnalyticsController;
class CardsController;
class FeaturesController;
class TimeController;

enum class QuestsType { DAILY = 0, STORY = 1 };
BOOST_DESCRIBE_ENUM(QuestsType, DAILY, STORY)

/// A quest with the player's progress.
class Quest final : public Engine::Object {
public:
    Quest(QuestsType type, Engine::Ref<const Configs::Quests::QuestInfo> info, Persistent::QuestData& data)
        : Type(type), Info(info), data(&data) {}

    const QuestsType Type;
    const Engine::Ref<const Configs::Quests::QuestInfo> Info;
    /// Part of the saved record.
    Persistent::QuestData& Data() const { return *data; }

    const Configs::Quests::QuestsConditionConfig& Condition() const { return *Info->CompleteConditions().Condition; }
    bool IsCompleted() const { return data->StateType == Persistent::QuestState::IS_COMPLETED; }

private:
    Persistent::QuestData* data;
};

/// The story quests, and the daily quests, of which a few at a time are drawn from the day's deck. Counts events of the
/// game for visible quests (`QuestProgress.cpp`) and grants the rewards that the player claims.
class QuestsController final : public Engine::Object,
                               public ::Controllers::IController,
                               public ::Controllers::IStartableController,
                               public Orvex::IDisposable {
public:
    static constexpr auto QuestAdsPlacement = "QuestAds";

    using QuestType = Configs::Quests::QuestType;
    using QuestInfo = Configs::Quests::QuestInfo;
    using Stack = std::vector<Engine::Ref<Quest>>;

    Engine::Task<> InitializeAsync() override;
    void Start() override;
    void Dispose() override;

    bool IsEnabledFeature() const;
    int ResetDailyQuestsTimerMin() const { return Config().DailyQuestsResetTimerMin; }
    int AvailableDropsCountByDay() const { return Config().AvailableDropsCountByDay; }
    /// Time until the next deck; negative if it is overdue.
    Engine::TimeSpan GetResetTimer() const;

    // What the player sees.
    /// Returns the day's quests. Without `includeHidden`, draws missing ones and leaves out those already claimed.
    Stack GetCurrentDailyQuestsStack(bool includeHidden);
    Stack GetCurrentStorysQuestsStack(bool includeHidden) const;
    Engine::Ref<const QuestInfo> GetQuestInfo(const std::string& id) const { return Config().GetInfo(id); }
    int GetReadyToCompleteCount(QuestsType type) const;
    int GetReadyToCompleteCount() const;
    /// The quests that have changed since the last battle began, in order of their first change.
    const Stack& GetChangeQuestsInRound() const { return changedQuestsInRound; }

    // A quest's life.
    static bool IsReadyToComplete(const Quest& quest);
    bool IsCompleted(const std::string& id) const;
    void AddProgress(Quest& quest, int count);
    /// Claims a quest and waits until its rewards have been shown. Returns false if there is nothing to claim.
    Engine::Task<bool> TryCompleteAsync(
        Engine::Ref<Quest> quest, RewardsController::FlyingIconSources flyingIconSources);
    /// Shows a rewarded video for the quest. `QuestAdsRewardedEvent` follows when it has been watched.
    void ShowRewardedAd(Quest& quest);
    /// Replaces the quest with the next one of the deck.
    void SkipQuest(Quest& quest);

    /// Counts how many days in a row the player has visited. `visits` are the dates of all starts, oldest first.
    static int CountDaysInARow(const std::vector<Engine::DateTime>& visits);

private:
    const Configs::Quests::QuestsConfig& Config() const;
    void HandleFeatureEnabled();

    // Adding and removing quests.
    void Fill(QuestsType type, const Configs::Quests::QuestsConfig::List& list);
    void Add(QuestsType type, Engine::Ref<const QuestInfo> info, Persistent::QuestData& data);
    bool CanBeShown(const QuestInfo& info) const;
    void TryActivate(Quest& quest);
    void Reveal(Quest& quest);
    void CheckStoryQuestsUnlocked();
    /// When a deck that starts now will be replaced.
    Engine::DateTime OnePeriodFromNow() const;
    void OnSecond();
    void ResetDailyQuests();
    Quest* Find(QuestsType type, const std::string& id) const;

    // Counting.
    void SubscribeToGame();
    template <class Event, class Handler>
    void On(Handler handler);
    template <class Action>
    void ForEach(QuestType type, Action action);
    void AddProgressToAll(QuestType type, int amount);
    template <class Condition, class Test>
    void AddProgressWhere(int amount, Test test);
    void UpdateMeasuredProgress(QuestType type, bool allowDecrease = false);
    /// The current value that the condition measures; empty for conditions that count events.
    std::optional<int> GetMeasuredValue(const Configs::Quests::QuestsConditionConfig& condition) const;

    Engine::Ref<TimeController> timeController;
    Engine::Ref<RewardsController> rewardsController;
    Engine::Ref<FeaturesController> featuresController;
    Engine::Ref<AnalyticsController> analyticsController;
    Engine::Ref<Persistent::QuestsPersistentDataProvider> persistentData;
    std::map<QuestsType, std::vector<Engine::Own<Quest>>> allQuests;
    Stack changedQuestsInRound;
    int usedAbilitysInRound = 0;
    Engine::Ref<Quest> targetQuestsAfterRewardAd;
    Orvex::Core::CompositeDisposable disposables;
    Orvex::Core::CompositeDisposable featureSubscription;
};

}  // namespace Contexts::Kernel::Controllers
