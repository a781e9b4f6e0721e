#pragma once

#include "engine/canvas/Button.h"
#include "engine/canvas/Text.h"
#include "game/features/defenders/DefenderChestConfig.h"
#include "ui/quests/UISimpleRewardsPanel.h"

namespace UI::Quests {

/// What a small chest holds; of cards only the kind is known.
class DefenderSmallChestRewardUI final : public UISimpleRewardsPanel {
protected:
    void ShowRandom(const Configs::RandomRewardInfo& reward) override;

    BOOST_DESCRIBE_CLASS(DefenderSmallChestRewardUI, (UISimpleRewardsPanel), (), (), ())
};

}  // namespace UI::Quests

namespace UI::DefenderChest {

/// A small chest on the way of the keys.
class SmallChestUI final : public Engine::Component {
public:
    /// `index` is its place among all of the event.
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
