#pragma once

#include "engine/canvas/Button.h"
#include "framework/core/CompositeDisposable.h"
#include "framework/forms/Form.h"
#include "ui/battle/UIPlayerResultsPanel.h"
#include "ui/battle/UIResultsScreen.h"
#include "ui/kit/UIResourcePanel.h"
#include "ui/quests/UIResultTasksInfo.h"
#include "ui/rewards/UIArenaChest.h"

namespace UI {

/// What the duel has brought. Its button publishes `ResultsConfirmedEvent`.
class ResultsForm final : public Orvex::FormManagement::Form {
public:
    /// Fills the form and opens it.
    void OpenWithArgs(bool localPlayerWin);

protected:
    void FormOpened() override;
    void FormClosing() override;

private:
    void ShowRewards(bool win) const;
    void ShowChest();

    Engine::Ref<UIResultsScreen> resultsScreen;
    Engine::Ref<UIPlayerResultsPanel> localPlayerResults;
    Engine::Ref<Engine::GameObject> rewardPanel;
    Engine::Ref<UIResourcePanel> hardPanel;
    Engine::Ref<UIResourcePanel> softPanel;
    Engine::Ref<UIResourcePanel> expPanel;
    Engine::Ref<Engine::GameObject> chestGroup;
    Engine::Ref<Engine::Image> chestIcon;
    Engine::Ref<Forms::UIResultTasksInfo> tasksInfo;
    Engine::Ref<UIFlyingChest> flyingChestTemplate;
    Engine::Ref<Engine::Button> closeButton;  // hidden until everything is shown

    Engine::Ref<UIFlyingChest> flyingChest;
    Orvex::Core::CompositeDisposable disposables;

    BOOST_DESCRIBE_CLASS(
        ResultsForm, (Orvex::FormManagement::Form), (), (),
        (resultsScreen, localPlayerResults, rewardPanel, hardPanel, softPanel, expPanel, chestGroup, chestIcon,
         tasksInfo, flyingChestTemplate, closeButton))
};

}  // namespace UI
