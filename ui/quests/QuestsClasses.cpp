#include "ui/quests/QuestsClasses.h"

#include "engine/fields/ClassInfo.h"
#include "game/features/quests/QuestChestConfig.h"
#include "game/features/quests/QuestsConfig.h"
#include "ui/quests/LobbyQuestsForm.h"
#include "ui/quests/QuestsButton.h"
#include "ui/quests/UIQuestChestPanel.h"
#include "ui/quests/UIResultTasksInfo.h"

void RegisterQuestsClasses() {
    using Engine::Classes::Add;
    using namespace UI::Quests;
    Configs::Quests::RegisterQuestConditions();
    Add<Configs::Quests::QuestInfo, Configs::Quests::QuestsListConfig, Configs::Quests::QuestsConfig>();
    Add<Configs::Chests::QuestChestConfig, Configs::Chests::QuestChestsLibrary>();
    Add<UI::Forms::LobbyQuestsForm, UI::Forms::QuestsTimerInfoForm, UI::Forms::DropQuestsInfoForm>();
    Add<UIQuestsHolderDaily, UIQuestsHolderStory, UIQuestTemplate, UIQuestTemplateAds, UISimpleRewardsPanel,
        UIQuestChestPanel, UIQuestChestFinalReward, UIQuestChestMiddleReward, QuestsButton, UIHasReadyQuestsBadge,
        UI::Forms::UIResultTasksInfo>();
}
