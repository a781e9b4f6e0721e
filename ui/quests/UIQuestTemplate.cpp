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

void UIQuestTemplateBase::Init(Engine::Ref<Quest> shown, std::function<void(UIQuestTemplateBase&)> onComplete) {
    quest = shown;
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

void UIQuestTemplate::Init(Engine::Ref<Quest> shown, std::function<void(UIQuestTemplateBase&)> onComplete) {
    UIQuestTemplateBase::Init(shown, std::move(onComplete));
    rewardsPanel->Init(shown->Info->Rewards());
    indicator->SetActive(shown->Info->IsAds || shown->IsCompleted());
    const bool asksForVideo = shown->Condition().Type() == Configs::Quests::QuestType::WATCH_ADS;
    watchAdsButton->GetGameObject().SetActive(!shown->IsCompleted() && asksForVideo);
    watchAdsButton->Clicked().Subscribe(this, [shown] {
        ::Controllers::Get<Contexts::Kernel::Controllers::QuestsController>()->ShowRewardedAd(*shown);
    });
    const std::shared_ptr<const Configs::Quests::IQuestsGoToAction> way = shown->Condition().GoToAction();
    const bool leads = !shown->IsCompleted() && way && way->CanGoTo();
    goToButton->GetGameObject().SetActive(leads);
    if (!leads) return;
    goToLabel->SetText(way->GoToButtonText());
    goToButton->Clicked().Subscribe(this, [way] { way->ExecuteGoTo(); });
}

}  // namespace UI::Quests
