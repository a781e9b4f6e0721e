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

/// Gives the player what was won, and shows it afterwards: nothing is lost when the program ends in between.
class RewardsController final : public Engine::Object, public ::Controllers::IController, public Orvex::IDisposable {
public:
    using ChestItemVariant = Configs::Chests::ChestItemVariant;
    using EquipSlotType = Configs::Equipment::EquipSlotType;
    using ChestContentConfig = Configs::Chests::ChestContentConfig;
    using ChestRewards = Configs::Chests::ChestRewards;
    using Rewards = std::vector<Engine::Ref<const Configs::ArenaProgressRewardConfig>>;
    /// By the reward's id, where on the screen it flies from.
    using FlyingIconSources = std::map<std::string, Engine::Ref<Engine::GameObject>>;

    Engine::Task<> InitializeAsync() override;
    void Dispose() override {}

    // Grant without showing anything.
    /// False, with a line in the log, when the wallet doesn't know it.
    bool ApplyReward(const std::string& id, int count, std::string_view source, std::string_view subsource);
    void ApplyReward(const ChestRewards& rewards, std::string_view source, std::string_view subsource);

    // Grant at once and end when everything has been shown, one after the other.
    Engine::Task<> ApplyRewardAsync(
        Engine::Ref<const Configs::ArenaProgressRewardConfig> rewardConfig, std::string source, std::string subsource);
    Engine::Task<> ApplyRewardsAsync(Rewards rewards, std::string source, std::string subsource);
    /// Lets currency and experience that have a place on the screen fly from there to their counters first. Once
    /// all is granted, it ends what waited for that, such as a lock on saves.
    Engine::Task<> StartFlyIconsThenShowRewardsAsync(
        Rewards rewards, FlyingIconSources flyingIconSources, std::string source, std::string subsource,
        Engine::Subscription untilGranted = {});
    /// False when nothing of that kind flies. `fly` ends when it has arrived.
    bool TryStartFlyIcon(
        const Configs::PredefinedRewardInfo& reward, Engine::Ref<Engine::GameObject> from, Engine::Task<>& fly);

    /// One that isn't in the row: grants what is in it, and shows it in its turn.
    void OpenChest(const ChestContentConfig& chest, std::string_view source, std::string_view subsource);

    // Show what has been granted already: now, or after what is being shown.
    void ShowSingleRewardForm(const std::string& reward, int count);
    void QueueSingleRewardForm(const std::string& reward, int count);
    /// Ends when nothing is left to be shown.
    Engine::Task<> AllShownAsync() const;

    /// A wallet id of that kind; none when there is none left.
    std::optional<std::string> GetRandomRewardId(ChestItemVariant variant) const;
    /// The same for what players pay for: no card at its last level, as long as there are others.
    std::optional<std::string> GetRandomSoldRewardId(ChestItemVariant variant) const;
    /// The cards of which it may be one. Throws for what is no kind of card.
    std::vector<std::string> GetRandomCardIds(ChestItemVariant variant) const;
    /// How a reward of that kind is shown before it is known; `Invalid` for what is no card.
    static EquipSlotType GetEquipSlotType(ChestItemVariant variant);
    static bool IsHatOrCape(const Configs::Cards::ACardConfig& card);

    // The ends of battles.
    void ApplyPvPWinReward();
    void ApplyPvPLose();
    void ApplyPvEReward(int completedPhases, int grade);

    // What the last duel in an arena brought.
    /// The place of the chest that was won; none after a loss, or when there was no chest.
    std::optional<int> LastPvPChestIndex() const { return lastPvPChestIndex; }
    int LastWinExp() const { return lastWinExp; }
    /// Negative when cups were lost.
    int LastLoseCups() const { return lastLoseCups; }

private:
    /// A window to come.
    struct Shown {
        std::optional<std::string> chestSkinId;  ///< none: the only reward by itself
        ChestRewards rewards;
    };

    static std::optional<std::string> DrawCard(ChestItemVariant variant, const std::vector<std::string>& ids);
    std::optional<Shown> Grant(
        const Configs::ArenaProgressRewardConfig& reward, std::string_view source, std::string_view subsource);
    Shown GrantChest(const ChestContentConfig& chest, std::string_view source, std::string_view subsource);
    std::vector<Shown> GrantAll(const Rewards& rewards, std::string_view source, std::string_view subsource);
    Engine::Task<> ShowAllAsync(std::vector<Shown> shown);
    Engine::Task<> ShowInTurnAsync(Shown shown);
    /// None when there is no such window: the reward is the player's all the same.
    Engine::Ref<Orvex::FormManagement::Form> OpenWindow(const Shown& shown);

    Engine::Ref<Orvex::Wallet::WalletManager> wallet;
    Engine::Ref<ArenasController> arenasController;
    Engine::Ref<ChestsController> chestsController;
    Engine::Ref<CurrencyController> currencyController;
    Engine::Ref<CardsController> cardsController;
    Engine::Ref<HeroStatsController> heroStatsController;
    Engine::Ref<AnalyticsController> analyticsController;

    Engine::Task<> lastShown;  // ends when the window that was asked for last has closed
    Engine::Completion<> quitting;

    std::optional<int> lastPvPChestIndex;
    int lastWinExp = 0;
    int lastLoseCups = 0;
};

}  // namespace Contexts::Kernel::Controllers
