#pragma once

#include "engine/objects/Subscription.h"
#include "engine/scene/GameObject.h"
#include "engine/tasks/Waits.h"
#include "framework/core/IDisposable.h"
#include "framework/wallet/WalletManager.h"
#include "game/app/IController.h"
#include "game/meta/rewards/ArenaProgressRewardConfig.h"

#include <map>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace Orvex::FormManagement {
class Form;
}
namespace Configs::Cards {
class ACardConfig;
}
namespace Configs::Equipment {
enum class EquipSlotType;
}

namespace Contexts::Kernel::Controllers {

class AnalyticsController;
class ArenasController;
class CardsController;
class ChestsController;
class CurrencyController;
class HeroStatsController;

/// Grants rewards first and shows them afterwards, so that nothing is lost if the program ends in between.
class RewardsController final : public Engine::Object, public ::Controllers::IController, public Orvex::IDisposable {
public:
    using ChestItemVariant = Configs::Chests::ChestItemVariant;
    using EquipSlotType = Configs::Equipment::EquipSlotType;
    using ChestContentConfig = Configs::Chests::ChestContentConfig;
    using ChestRewards = Configs::Chests::ChestRewards;
    using Rewards = std::vector<Engine::Ref<const Configs::ArenaProgressRewardConfig>>;
    /// The objects from which the icons of rewards fly, by the reward's id.
    using FlyingIconSources = std::map<std::string, Engine::Ref<Engine::GameObject>>;

    Engine::Task<> InitializeAsync() override;
    void Dispose() override {}

    // Grant without showing anything.
    /// Logs an error and returns false if the wallet doesn't know the id.
    bool ApplyReward(const std::string& id, int count, std::string_view source, std::string_view subsource);
    void ApplyReward(const ChestRewards& rewards, std::string_view source, std::string_view subsource);

    // Grant at once. The tasks end when everything has been shown, one after the other.
    Engine::Task<> ApplyRewardAsync(
        Engine::Ref<const Configs::ArenaProgressRewardConfig> rewardConfig, std::string source, std::string subsource);
    Engine::Task<> ApplyRewardsAsync(Rewards rewards, std::string source, std::string subsource);
    /// Lets the icons of currency and experience fly from their sources to the counters, and then shows the other
    /// rewards. Disposes of `releaseWhenGranted`, such as a lock on saves, once everything is granted.
    Engine::Task<> StartFlyIconsThenShowRewardsAsync(
        Rewards rewards, FlyingIconSources flyingIconSources, std::string source, std::string subsource,
        Engine::Subscription releaseWhenGranted = {});
    /// Starts the flight of the reward's icon; `flight` ends when it arrives. Returns false if this reward can't fly.
    bool TryStartFlyIcon(
        const Configs::PredefinedRewardInfo& reward, Engine::Ref<Engine::GameObject> from, Engine::Task<>& flight);

    /// Opens a chest that isn't in the row: grants its contents and queues them to be shown.
    void OpenChest(const ChestContentConfig& chest, std::string_view source, std::string_view subsource);

    // Show a reward that has already been granted: at once, or after those that are queued.
    void ShowSingleRewardForm(const std::string& reward, int count);
    void QueueSingleRewardForm(const std::string& reward, int count);
    /// Ends when all queued rewards have been shown.
    Engine::Task<> WaitForQueuedRewardsAsync() const;

    /// Returns the wallet id of a random reward of that kind; none if there is nothing left to give.
    std::optional<std::string> GetRandomRewardId(ChestItemVariant variant) const;
    /// The same for goods that players pay for: avoids cards at their last grade as long as there are others.
    std::optional<std::string> GetRandomShopRewardId(ChestItemVariant variant) const;
    /// Returns the cards from which a reward of that kind is drawn. Throws if it isn't a kind of card.
    std::vector<std::string> GetRandomCardIds(ChestItemVariant variant) const;
    /// Returns the slot whose card stands for a reward that isn't drawn yet; `Invalid` if it isn't a kind of card.
    static EquipSlotType GetEquipSlotType(ChestItemVariant variant);
    static bool IsHatOrCape(const Configs::Cards::ACardConfig& card);

    // Results of battles.
    void ApplyPvPWinReward();
    void ApplyPvPLose();
    void ApplyPvEReward(int completedPhases, int grade);

    // The outcome of the last duel in an arena.
    /// The index of the chest that was won; none after a defeat, or if there was no chest.
    std::optional<int> LastPvPChestIndex() const { return lastPvPChestIndex; }
    int LastWinExp() const { return lastWinExp; }
    /// Negative when cups were lost.
    int LastLoseCups() const { return lastLoseCups; }

private:
    /// The contents of a window that shows rewards.
    struct RewardWindow {
        std::optional<std::string> chestSkinId;  ///< none: a single reward without a chest
        ChestRewards rewards;
    };

    static std::optional<std::string> DrawCard(ChestItemVariant variant, const std::vector<std::string>& ids);
    std::optional<RewardWindow> Grant(
        const Configs::ArenaProgressRewardConfig& reward, std::string_view source, std::string_view subsource);
    RewardWindow GrantChest(const ChestContentConfig& chest, std::string_view source, std::string_view subsource);
    std::vector<RewardWindow> GrantAll(const Rewards& rewards, std::string_view source, std::string_view subsource);
    Engine::Task<> ShowAllAsync(std::vector<RewardWindow> windows);
    Engine::Task<> ShowQueuedAsync(RewardWindow window);
    /// Returns null if there is no such window. The reward has been granted all the same.
    Engine::Ref<Orvex::FormManagement::Form> OpenWindow(const RewardWindow& window);

    Engine::Ref<Orvex::Wallet::WalletManager> wallet;
    Engine::Ref<ArenasController> arenasController;
    Engine::Ref<ChestsController> chestsController;
    Engine::Ref<CurrencyController> currencyController;
    Engine::Ref<CardsController> cardsController;
    Engine::Ref<HeroStatsController> heroStatsController;
    Engine::Ref<AnalyticsController> analyticsController;

    Engine::Task<> lastQueued;  // ends when the last queued window has closed
    Engine::Completion<> quitting;

    std::optional<int> lastPvPChestIndex;
    int lastWinExp = 0;
    int lastLoseCups = 0;
};

}  // namespace Contexts::Kernel::Controllers
