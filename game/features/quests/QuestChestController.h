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
    int RewardsReceived = 0;  // the first ones
};
BOOST_DESCRIBE_STRUCT(QuestChestPersistentData, (), (ChestId, StartTime, QuestsCompleted, RewardsReceived))

/// Whoever changes the data calls `Save`.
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

/// The chest above the daily quests. Its rewards have numbers: the gifts on the way from 0, then the chest itself.
class QuestChestController final : public Engine::Object, public ::Controllers::IController, public Orvex::IDisposable {
public:
    using Variant = Engine::Ref<const Configs::Chests::QuestChestConfig>;

    Engine::Task<> InitializeAsync() override;
    void Dispose() override { disposables.Dispose(); }

    bool IsEnabledFeature() const;
    bool HasActiveChest() const { return IsEnabledFeature() && GetCurChestConfig(); }
    /// None when there is no chest.
    Variant GetCurChestConfig() const;
    /// None without a chest, or for one without an end; negative once its time is over.
    std::optional<Engine::TimeSpan> GetRemaingTime() const;
    int GetQuestsCompleted() const { return persistentData->Data().QuestsCompleted; }
    int GetQuestsRequired() const;
    QuestChestRewardStatus GetRewardStatus(int index) const;
    bool HasReadyReward() const;
    bool HasOverdueReward() const;

    void SetQuestsCompleted(int count);
    void SetRewardsReceived(int count);
    /// Any of the variants.
    void StartNextQuestChest();
    /// Grants all that is ready, and ends when it has been shown.
    Engine::Task<> ApplyReadyRewards();
    /// Opens the quests and collects what is left of a chest whose time is over.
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
    bool isCollecting = false;  // the chest stays meanwhile
};

}  // namespace Contexts::Kernel::Controllers
