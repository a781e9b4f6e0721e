#include "ui/quests/UIQuestTemplate.h"

#include "engine/values/Format.h"
#include "game/app/ControllersLocator.h"
#include "game/shared/Localization.h"

#include <algorithm>

namespace UI::Quests {

std::string GetProgressText(const Contexts::Kernel::Controllers::Quest& quest) {
    if (quest.IsCompleted()) return GameUtils::SafeLocalize("UI/LobbyQuestsForm/QuestTemplate/Done");
    return Engine::Format("{0}/{1}", quest.Data().Progress, quest.Data().MaxCount);
}

float GetProgress01(const Contexts::Kernel::Controllers::Quest& quest) {
    return static_cast<float>(quest.Data().Progress) / static_cast<float>(std::max(1, quest.Data().MaxCount));
}

void UIQuestTemplateBase::Init(Engine::Ref<Quest> newQuest, std::function<void(UIQuestTemplateBase&)> onComplete) {
    quest = newQuest;
    progressText->SetText(GetProgressText(*quest));
    fillImage->SetFillAmount(GetProgress01(*quest));
    title->SetText(quest->Info->GetDescription());
    mainImage->SetSprite(quest->Info->QuestIcon);
    getButton->GetGameObject().SetActive(quest->IsCompleted());
    getButton->Clicked().Subscribe(this, [this, onComplete] {
        getButton->GetGameObject().SetActive(false);
        onComplete(*this);
    });
}

void UIQuestTemplate::Init(Engine::Ref<Quest> newQuest, std::function<void(UIQuestTemplateBase&)> onComplete) {
    UIQuestTemplateBase::Init(newQuest, std::move(onComplete));
    rewardsPanel->Init(newQuest->Info->Rewards());
    indicator->SetActive(newQuest->Info->IsAds || newQuest->IsCompleted());
    const bool asksForVideo = newQuest->Condition().Type() == Configs::Quests::QuestType::WATCH_ADS;
    watchAdsButton->GetGameObject().SetActive(!newQuest->IsCompleted() && asksForVideo);
    watchAdsButton->Clicked().Subscribe(this, [newQuest] {
        ::Controllers::Get<Contexts::Kernel::Controllers::QuestsController>()->ShowRewardedAd(*newQuest);
    });
    const std::shared_ptr<const Configs::Quests::IQuestsGoToAction> action = newQuest->Condition().GoToAction();
    const bool canGoTo = !newQuest->IsCompleted() && action && action->CanGoTo();
    goToButton->GetGameObject().SetActive(canGoTo);
    if (!canGoTo) return;
    goToLabel->SetText(action->GoToButtonText());
    goToButton->Clicked().Subscribe(this, [action] { action->ExecuteGoTo(); });
}

}  // namespace UI::Quests
