#include "ui/pass/BattlePassRowElement.h"

#include "engine/frame/Application.h"
#include "framework/identity/IdentityExtensions.h"
#include "game/app/ControllersLocator.h"
#include "game/features/pass/BattlePassController.h"
#include "game/shared/Hierarchy.h"

#include <utility>

namespace UI::BattlePass {
namespace {

/// Gives the first reward that is ever shown an identity, so that tutorials can point at it.
void SetIdentityOnce(BattlePassReward& reward) {
    static bool hasGetButtonIdentity = false;
    if (hasGetButtonIdentity) return;
    hasGetButtonIdentity = true;
    Engine::Application::AtExit([] { hasGetButtonIdentity = false; });
    Orvex::IdentityManagement::SetIdentity(reward, {"defender_chest_get_coins_button", "0", 0});
}

}  // namespace

void BattlePassRewards::Init(const Rewards& newRewards, bool isReached, bool isBought, bool isTaken, int markIndex) {
    rewards = newRewards;
    isActive = isReached;
    offerIsBought = isBought || !isPaidReward;
    isCollected = isTaken;
    index = markIndex;
    getRewardButton->Clicked().Subscribe(this, [this] { Collect(); });
    RefreshView();
}

void BattlePassRewards::RefreshView() {
    for (const auto& old : std::exchange(spawnedRewards, {})) GameUtils::SafeDestroyGo(old);
    for (const auto& reward : rewards) {
        const auto icon = icons->Add(*reward, rewardIconParent);
        if (!icon) continue;
        icon->Init(offerIsBought, isCollected);
        icon->ShowInfoOnClick(rewardInfo, isPaidReward);
        RewardIsActive() ? icon->ShowFx() : icon->DisableFx();
        spawnedRewards.push_back(icon);
    }
    getRewardButton->GetGameObject().SetActive(RewardIsActive());
    if (!spawnedRewards.empty()) SetIdentityOnce(*spawnedRewards.front());
}

/// The form rebuilds all rows during this call, including this one.
void BattlePassRewards::Collect() {
    const auto controller = ::Controllers::Get<Contexts::Kernel::Controllers::BattlePassController>();
    isPaidReward ? controller->CollectPaidReward(index) : controller->CollectFreeReward(index);
}

void BattlePassRowElement::Init(
    const Configs::BattlePassConfig::MightProgressMark& mark, int mightCount,
    const Contexts::Kernel::Persistent::BattlePassPersistentData::BattlePassData& data, int index) {
    const auto isTaken = [index](const Engine::OrderedMap<int, bool>& collected) {
        const auto* entry = collected.TryGet(index);
        return entry && *entry;
    };
    const bool isReached = mightCount >= mark.Value;
    freeRewards->Init(mark.FreeRewards, isReached, data.OfferIsBought, isTaken(data.FreeRewardsIsCollected), index);
    paidRewards->Init(mark.PaidRewards, isReached, data.OfferIsBought, isTaken(data.PaidRewardsIsCollected), index);
}

}  // namespace UI::BattlePass
