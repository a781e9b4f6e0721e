/*
 * Declares a panel that is shown with a given set of rewards and hidden by switching its game
 * object off. The form of the defenders' chest picks between the two when it opens: hidden while
 * the event is active, otherwise shown with the rewards that the controller still lists.
 */
#pragma once

#include "engine/canvas/Button.h"
#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/Text.h"
#include "game/features/defenders/DefenderChestController.h"
#include "ui/rewards/UIGenericSingleRewardInfo.h"

#include <vector>

namespace UI::DefenderChest {

/// Hands over what is left of a finished event: the coins, and every small chest that can still be opened.
class EndEventPanelUI final : public Engine::Component {
public:
    using Rewards = Contexts::Kernel::Controllers::DefenderChestController::ActiveRewards;

    void Show(Rewards rewards);
    void Hide() { GetGameObject().SetActive(false); }

protected:
    void OnCreated() override;
    void OnDisabled() override;

private:
    void Add(const std::string& id, int count);
    void Appear();
    void Collect();

    Engine::Ref<Engine::Button> getButton;
    Engine::Ref<Engine::Text> coinsText;
    Engine::Ref<Chests::UIGenericSingleRewardInfo> rewardsPanelTemplate;
    Engine::Ref<Engine::CanvasGroup> windowBack;
    Engine::Ref<Engine::CanvasGroup> chestParent;
    Engine::Ref<Engine::Image> ground;

    // Run-time state. Unlike the references above, this and the spawned cards are left out of the
    // described members below.
    Rewards collectedRewards;
    std::vector<Engine::Ref<Chests::UIGenericSingleRewardInfo>> spawnedRewards;

    BOOST_DESCRIBE_CLASS(
        EndEventPanelUI, (Engine::Component), (), (),
        (getButton, coinsText, rewardsPanelTemplate, windowBack, chestParent, ground))
};

}  // namespace UI::DefenderChest
