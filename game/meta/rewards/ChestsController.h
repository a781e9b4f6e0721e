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

/// The row of chests that the player has won. A chest's contents are drawn when it is won, and its timer starts at
/// once; it also runs while the game is closed.
///
/// Chests are identified by their index in the row. Excess chests, won while every slot was taken, come after the
/// slots: the player can pay to open them or give them up.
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
    /// Includes empty places.
    int GetChestsCount() const { return static_cast<int>(persistentData->Chests().size()); }
    static bool IsEmpty(const ChestData& data) { return data.SkinId.empty(); }
    bool TryGetChestData(int index, ChestData& data) const;
    bool TryGetChestStatus(int index, ChestStatus& status) const;
    ChestStatus GetChestStatus(int index) const;
    /// Returns the first slot whose chest can be opened for free, or -1.
    int FindReadyChest() const;
    bool HasExcessChest() const { return HasChestWith(ChestStatus::Excess); }
    /// Gets the time left until the chest is ready. Returns false if there is none.
    bool TryGetRemaingTime(int index, Engine::TimeSpan& remaining) const;

    // Adding, opening and removing chests.
    /// Returns the chest's index. With `animateable`, the chest will fly to its slot in the lobby.
    int AddChest(const ChestContentConfig& content, bool animateable);
    /// Whether no chest's timer is running.
    bool CanStartOpening() const { return !HasChestWith(ChestStatus::Opening); }
    bool TryStartOpening(int index);
    /// Moves an excess chest to the first free slot and starts its timer. Returns false if no slot is free.
    bool TryTakeFreeSlot(int index);
    int CalcSpeedupPrice(Engine::TimeSpan remaining) const;
    int CalcSpeedupPrice(int index) const;
    /// Pays to make the chest ready at once. If the player can't, publishes `NotEnoughCurrencyEvent` and returns false.
    bool TrySpeedup(int index);
    /// Grants the chest's contents and removes the chest.
    bool ApplyChestReward(int index);
    bool RemoveChest(int index);
    /// For tutorials.
    void ForceSetChestReadyTime(int index, Engine::DateTime time);

    // Looks.
    bool TryGetChestSkinConfig(const std::string& id, Engine::Ref<const ChestSkinConfig>& skin) const;
    bool TryGetChestSkinConfig(int index, Engine::Ref<const ChestSkinConfig>& skin) const;

    // Contents.
    /// Draws the contents of a chest, which needn't be in the row. Throws if it lists an unknown kind of item.
    ChestRewards GenerateRewards(const ChestContentConfig& content) const;
    bool TryGetRandomRewardId(Configs::Chests::ChestItemVariant variant, std::string& id) const;

    // The chest that flies from the battle's results to its slot in the lobby.
    void RegisterFlyingChest(Engine::Ref<UI::UIFlyingChest> view);
    void UnregisterFlyingChest() { lastFlyingChest = {}; }
    Engine::Ref<UI::UIFlyingChest> LastFlyingChest() const { return lastFlyingChest; }
    /// -1 if there is none.
    int ChestToAnimateIndex() const { return chestToAnimateIndex; }
    /// Confirms that the chest has reached its slot, so that it doesn't fly again.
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
