/*
 * Fills in one small chest and lets the player claim it. An incomplete chest shows the keys it
 * requires, a completed one shows the button in their place.
 */
#include "ui/defenders/SmallChestUI.h"

#include "engine/values/Format.h"
#include "framework/events/EventRouter.h"
#include "game/app/ControllersLocator.h"
#include "game/battle/events/MetaEvents.h"
#include "game/features/defenders/DefenderChestController.h"

namespace UI {

// Builds plain text from the variant and the count, so a count of 3 reads "x3".
void Quests::DefenderSmallChestRewardUI::ShowRandom(const Configs::RandomRewardInfo& reward) {
    Show(Engine::Format("{0}", reward.Variant), Engine::Format("x{0}", reward.Count));
}

void DefenderChest::SmallChestUI::Init(
    const Configs::SmallChest& smallChest, float yPos, bool isCompleted, int index, bool isFinalReward) {
    totalKeysText->SetText(std::to_string(smallChest.ReqKeys));
    GetRect().SetAnchoredPosition({GetRect().AnchoredPosition().x, yPos});
    totalKeysGo->SetActive(!isCompleted);
    getRewardsButton->GetGameObject().SetActive(isCompleted);
    imageBg->SetSprite(isFinalReward ? finalSprite : simpleSprite);
    uISimpleRewardsPanel->Init(smallChest.rewards);
    getRewardsButton->Clicked().Subscribe(this, [this, index] {
        // Hides the chest together with its button before the reward is requested. The captured
        // index tells the controller which chest is meant.
        GetGameObject().SetActive(false);
        Orvex::EventRouting::EventRouter::Singleton()->PublishNoThrow(
            Contexts::Game::GameEvents::DefenderChestCollectBonusEvent{});
        ::Controllers::Get<Contexts::Kernel::Controllers::DefenderChestController>()->GetSmallChestReward(index);
    });
}

}  // namespace UI
