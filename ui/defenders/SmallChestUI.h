#pragma once

#include "engine/canvas/Button.h"
#include "engine/canvas/Text.h"
#include "game/features/defenders/DefenderChestConfig.h"
#include "ui/quests/UISimpleRewardsPanel.h"

namespace UI::Quests {

/// The contents of a small chest. Random cards only show their kind.
class DefenderSmallChestRewardUI final : public UISimpleRewardsPanel {
protected:
    void ShowRandom(const Configs::RandomRewardInfo& reward) override;

    BOOST_DESCRIBE_CLASS(DefenderSmallChestRewardUI, (UISimpleRewardsPanel), (), (), ())
};

}  // namespace UI::Quests

namespace UI::DefenderChest {

/// A small chest beside the progress bar of the keys.
class SmallChestUI final : public Engine::Component {
public:
    /// `index` counts all small chests of the event, including the collected ones.
    void Init(const Configs::SmallChest& smallChest, float yPos, bool isCompleted, int index, bool isFinalReward);

private:
    Engine::Ref<Engine::Text> totalKeysText;
    Engine::Ref<Engine::Button> getRewardsButton;
    Engine::Ref<Engine::GameObject> totalKeysGo;
    Engine::Ref<Quests::DefenderSmallChestRewardUI> uISimpleRewardsPanel;
    Engine::Ref<Engine::Sprite> simpleSprite;
    Engine::Ref<Engine::Sprite> finalSprite;
    Engine::Ref<Engine::Image> imageBg;

    BOOST_DESCRIBE_CLASS(
        SmallChestUI, (Engine::Component), (), (),
        (totalKeysText, getRewardsButton, totalKeysGo, uISimpleRewardsPanel, simpleSprite, finalSprite, imageBg))
};

}  // namespace UI::DefenderChest
