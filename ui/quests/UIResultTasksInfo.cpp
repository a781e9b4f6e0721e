#include "ui/quests/UIResultTasksInfo.h"

#include "game/shared/Localization.h"

#include <algorithm>

namespace UI::Forms {

using Contexts::Kernel::Controllers::QuestsController;

void UIResultTasksInfo::OnCreated() {
    showNextButton->Clicked().Subscribe(this, [this] { SwitchQuest(1); });
    showPrevButton->Clicked().Subscribe(this, [this] { SwitchQuest(-1); });
}

void UIResultTasksInfo::Init(Engine::Ref<QuestsController> questsController) {
    quests = questsController->GetChangeQuestsInRound();
    const int done =
        static_cast<int>(std::ranges::count_if(quests, [](const auto& quest) { return quest->IsCompleted(); }));
    completedTasksProgress->SetText(GameUtils::SafeLocalize(
        "UI/ResultsForm/Tasks/Header", {{"Value", done}, {"Total", static_cast<int>(quests.size())}}));
    ShowQuestInfo();
}

void UIResultTasksInfo::SwitchQuest(int step) {
    curViewIndex += step;
    ShowQuestInfo();
}

void UIResultTasksInfo::ShowQuestInfo() {
    const int last = static_cast<int>(quests.size()) - 1;
    GetGameObject().SetActive(last >= 0);
    if (last < 0) return;
    if (curViewIndex < 0) curViewIndex = last;
    if (curViewIndex > last) curViewIndex = 0;
    showNextButton->GetGameObject().SetActive(curViewIndex < last);
    showPrevButton->GetGameObject().SetActive(curViewIndex > 0);
    const auto& quest = *quests[static_cast<std::size_t>(curViewIndex)];
    descriptionText->SetText(quest.Info->GetDescription());
    simpleRewardsPanel->Init(quest.Info->Rewards());
    progressText->SetText(Quests::GetProgressText(quest));
    fillImage->SetFillAmount(Quests::GetProgress01(quest));
    imageIcon->SetSprite(quest.Info->QuestIcon);
}

}  // namespace UI::Forms
