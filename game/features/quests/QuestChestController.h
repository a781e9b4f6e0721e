#pragma once

#include "engine/values/DateTime.h"
#include "framework/core/CompositeDisposable.h"
#include "framework/core/IDisposable.h"
#include "framework/persistence/PersistentDataProvider.h"
#include "game/app/IController.h"
#include "game/features/quests/QuestChestConfig.h"

#include <string>

namespace LobbyEvents {
struct QuestCompletedEvent;
}

namespace Contexts::Kernel::Persistent {

struct QuestChestPersistentData : Orvex::PersistentData::IPersistentData {
    std::string ChestId;
    Engine::DateTime StartTime;
    int QuestsCompleted = 0;
    int RewardsReceived = 0;  // how many, in order from the first
};
BOOST_DESCRIBE_STRUCT(QuestChestPersistentData, (), (ChestId, StartTime, QuestsCompleted, RewardsReceived))

/// Call `Save` after changing the data.
class QuestChestPersistentDataProvider final
    : public Orvex::PersistentData::PersistentDataProvider<QuestChestPersistentData> {};

}  // namespace Contexts::Kernel::Persistent

namespace Contexts::Kernel::Controllers {

class ChestsController;
class FeaturesController;
class QuestsController;
class RewardsController;
class TimeController;

enum class QuestChestRewardStatus { None = 0, Ready = 1, Received = 2 };

/// The chest above the daily quests. Its rewards have indices: the middle rewards from 0 on, then the final reward.
class QuestChestController final : public Engine::Object, public ::Controllers::IController, public Orvex::IDisposable {
public:
    using Variant = Engine::Ref<const Configs::Chests::QuestChestConfig>;

    Engine::Task<> InitializeAsync() override;
    void Dispose() override { disposables.Dispose(); }

    bool IsEnabledFeature() const;
    bool HasActiveChest() const { return IsEnabledFeature() && GetCurChestConfig(); }
    /// Null if there is no chest.
    Variant GetCurChestConfig() const;
    /// Empty without a chest or a time limit; negative once the time is up.
    std::optional<Engine::TimeSpan> GetRemaingTime() const;
    int GetQuestsCompleted() const { return persistentData->Data().QuestsCompleted; }
    int GetQuestsRequired() const;
    QuestChestRewardStatus GetRewardStatus(int index) const;
    bool HasReadyReward() const;
    bool HasOverdueReward() const;

    void SetQuestsCompleted(int count);
    void SetRewardsReceived(int count);
    /// Starts a chest of a random variant.
    void StartNextQuestChest();
    /// Grants all ready rewards and waits until they have been shown.
    Engine::Task<> ApplyReadyRewards();
    /// If the chest's time is up and rewards are waiting, opens the quests and collects them.
    Engine::Task<> CheckOverdueRewardAsync();

private:
    void CheckChestOver();
    void OnQuestCompleted(const LobbyEvents::QuestCompletedEvent& event);

    Engine::Ref<TimeController> timeController;
    Engine::Ref<QuestsController> questsController;
    Engine::Ref<ChestsController> chestsController;
    Engine::Ref<RewardsController> rewardsController;
    Engine::Ref<FeaturesController> featuresController;
    Engine::Ref<DataProviders::QuestChestsDataProvider> variants;
    Engine::Ref<Persistent::QuestChestPersistentDataProvider> persistentData;
    Orvex::Core::CompositeDisposable disposables;
    bool isCollecting = false;  // the chest isn't replaced meanwhile
};

}  // namespace Contexts::Kernel::Controllers
