#pragma once

#include "framework/core/CompositeDisposable.h"
#include "framework/core/IDisposable.h"
#include "game/app/IController.h"
#include "game/meta/rewards/ChestsDataProvider.h"
#include "game/meta/rewards/ChestsPersistentData.h"

#include <string>

namespace UI {
class UIFlyingChest;
}

namespace Contexts::Kernel::Controllers {

class ArenasController;
class CurrencyController;
class RewardsController;
class TimeController;

/// The row of chests that the player has won. What is in a chest is settled when it is won, and its time starts at
/// once; it also runs while the game is closed.
///
/// Chests are known by their index in the row. Those behind the slots were too many: they can be paid for or given up.
class ChestsController final : public Engine::Object, public ::Controllers::IController, public Orvex::IDisposable {
public:
    using ChestContentConfig = Configs::Chests::ChestContentConfig;
    using ChestData = Persistent::ChestData;
    using ChestRewards = Configs::Chests::ChestRewards;
    using ChestSkinConfig = Configs::Chests::ChestSkinConfig;
    using ChestStatus = Persistent::ChestStatus;

    Engine::Task<> InitializeAsync() override;
    void Dispose() override { disposables.Dispose(); }

    // The row.
    int GetSlotsCount() const { return persistentData->SlotsCount(); }
    /// Empty places included.
    int GetChestsCount() const { return static_cast<int>(persistentData->Chests().size()); }
    static bool IsEmpty(const ChestData& data) { return data.SkinId.empty(); }
    bool TryGetChestData(int index, ChestData& data) const;
    bool TryGetChestStatus(int index, ChestStatus& status) const;
    ChestStatus GetChestStatus(int index) const;
    /// The first chest in the slots that can be opened for nothing; none: -1.
    int FindReadyChest() const;
    bool HasExcessChest() const { return HasChestWith(ChestStatus::Excess); }
    /// How long it has still to wait; false when it is over.
    bool TryGetRemaingTime(int index, Engine::TimeSpan& remaining) const;

    // A chest's life.
    /// Tells where it went. `animateable`: it will fly to its slot.
    int AddChest(const ChestContentConfig& content, bool animateable);
    /// Whether no other chest's time is running.
    bool CanStartOpening() const { return !HasChestWith(ChestStatus::Opening); }
    bool TryStartOpening(int index);
    /// A chest that was too many goes to the first free slot, and its time starts. False when there is none.
    bool TryTakeFreeSlot(int index);
    int CalcSpeedupPrice(Engine::TimeSpan remaining) const;
    int CalcSpeedupPrice(int index) const;
    /// Pays for its time. When the player can't, it tells everybody, and the lobby leads to the bank.
    bool TrySpeedup(int index);
    /// Grants what is in it and takes it away.
    bool ApplyChestReward(int index);
    bool RemoveChest(int index);
    /// For tutorials.
    void ForceSetChestReadyTime(int index, Engine::DateTime time);

    // Looks.
    bool TryGetChestSkinConfig(const std::string& id, Engine::Ref<const ChestSkinConfig>& skin) const;
    bool TryGetChestSkinConfig(int index, Engine::Ref<const ChestSkinConfig>& skin) const;

    // Contents.
    /// Opens one that needn't be in the row. Throws when it asks for a kind that there isn't.
    ChestRewards GenerateRewards(const ChestContentConfig& content) const;
    bool TryGetRandomRewardId(Configs::Chests::ChestItemVariant variant, std::string& id) const;

    // The chest that flies from the battle's results to its slot in the lobby.
    void RegisterFlyingChest(Engine::Ref<UI::UIFlyingChest> view);
    void UnregisterFlyingChest() { lastFlyingChest = {}; }
    Engine::Ref<UI::UIFlyingChest> LastFlyingChest() const { return lastFlyingChest; }
    /// -1: none.
    int ChestToAnimateIndex() const { return chestToAnimateIndex; }
    /// Confirms its arrival: it needs to fly no more.
    bool ChestIsAnimated(int index);

private:
    ChestData* Find(int index) const;
    bool HasChestWith(ChestStatus status) const;
    void SetChestReady(int index);
    void CheckReady();

    Engine::Ref<TimeController> timeController;
    Engine::Ref<ArenasController> arenasController;
    Engine::Ref<RewardsController> rewardsController;
    Engine::Ref<CurrencyController> currencyController;
    Engine::Ref<DataProviders::ChestsDataProvider> chestsDataProvider;
    Engine::Ref<Persistent::ChestsPersistentDataProvider> persistentData;
    Orvex::Core::CompositeDisposable disposables;

    Engine::Ref<UI::UIFlyingChest> lastFlyingChest;
    int chestToAnimateIndex = -1;
};

}  // namespace Contexts::Kernel::Controllers
