#pragma once

#include "ui/quests/UIQuestTemplate.h"

namespace UI::Forms {

/// Shows, after a duel, the quests that made progress in it, one at a time.
class UIResultTasksInfo final : public Engine::Component {
public:
    void Init(Engine::Ref<Contexts::Kernel::Controllers::QuestsController> questsController);

protected:
    void OnCreated() override;

private:
    void SwitchQuest(int step);
    void ShowQuestInfo();

    Engine::Ref<Engine::Text> completedTasksProgress;
    Engine::Ref<Engine::Button> showNextButton;
    Engine::Ref<Engine::Button> showPrevButton;
    Engine::Ref<Engine::Text> descriptionText;
    Engine::Ref<Engine::Text> progressText;
    Engine::Ref<Engine::Image> fillImage;
    Engine::Ref<Quests::UISimpleRewardsPanel> simpleRewardsPanel;
    Engine::Ref<Engine::Image> imageIcon;

    int curViewIndex = 0;
    Contexts::Kernel::Controllers::QuestsController::Stack quests;

    BOOST_DESCRIBE_CLASS(
        UIResultTasksInfo, (Engine::Component), (), (),
        (completedTasksProgress, showNextButton, showPrevButton, descriptionText, progressText, fillImage,
         simpleRewardsPanel, imageIcon))
};

}  // namespace UI::Forms
