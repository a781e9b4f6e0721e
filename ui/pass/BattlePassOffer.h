#pragma once

#include "engine/canvas/Button.h"
#include "engine/objects/Subscription.h"
#include "game/features/pass/BattlePassConfig.h"
#include "ui/pass/BattlePassReward.h"

#include <string>
#include <vector>

namespace UI::BattlePass {

/// The rewards that the player gets at once for buying the pass, with an icon for each.
class BattlePassExtraRewards final : public Engine::Component {
public:
    void Init(const Configs::BattlePassConfig::Rewards& rewards);
    /// Hidden once the pass is bought.
    void Show(bool offerIsBought) { GetGameObject().SetActive(!offerIsBought); }

private:
    Engine::Ref<Engine::GameObject> rewardIconParent;
    Engine::Ref<BattlePassIcons> icons;
    std::vector<Engine::Ref<BattlePassReward>> spawnedRewards;

    BOOST_DESCRIBE_CLASS(BattlePassExtraRewards, (Engine::Component), (), (), (rewardIconParent, icons))
};

/// The paid rewards along the way, summed up by kind.
class BattlePassExtraRewardsPack final : public Engine::Component {
public:
    void Init(const Configs::BattlePassConfig::Rewards& rewards);

private:
    Engine::Ref<Engine::GameObject> rewardIconParent;
    Engine::Ref<BattlePassIcons> icons;
    std::vector<Engine::Ref<BattlePassReward>> spawnedObjects;

    BOOST_DESCRIBE_CLASS(BattlePassExtraRewardsPack, (Engine::Component), (), (), (rewardIconParent, icons))
};

class BattlePassOfferButton : public Engine::Component {
public:
    void Setup();
    virtual void SetPrice(const std::string& label, Engine::Ref<Engine::Sprite> icon);

private:
    Engine::Ref<Engine::Text> simplePriceLabel;
    Engine::Ref<Engine::Button> button;
    Engine::Subscription subscription;

    BOOST_DESCRIBE_CLASS(BattlePassOfferButton, (Engine::Component), (), (), (simplePriceLabel, button))
};

/// The panel that sells the pass. It closes by its cross, the dark background and the back key.
class BattlePassSpecialRewardsPanel final : public Engine::Component {
public:
    using Rewards = Configs::BattlePassConfig::Rewards;

    void Show(const Rewards& primaryRewards, const Rewards& totalProgressRewards);
    void Hide() { GetGameObject().SetActive(false); }

protected:
    void OnCreated() override;

private:
    Engine::Ref<BattlePassExtraRewards> battlePassExtraRewards;
    Engine::Ref<BattlePassExtraRewardsPack> battlePassProgressRewards;
    Engine::Ref<Engine::Button> closeButton;
    Engine::Ref<Engine::Button> blackoutButton;
    Engine::Ref<BattlePassOfferButton> buyButton;

    BOOST_DESCRIBE_CLASS(
        BattlePassSpecialRewardsPanel, (Engine::Component), (), (),
        (battlePassExtraRewards, battlePassProgressRewards, closeButton, blackoutButton, buyButton))
};

}  // namespace UI::BattlePass
