#pragma once

#include "engine/assets/Asset.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/Text.h"
#include "engine/input/PointerHandlers.h"
#include "engine/values/OrderedMap.h"
#include "game/combat/configs/EquipSlotType.h"
#include "game/meta/rewards/ArenaProgressRewardConfig.h"
#include "ui/kit/UISimplePanelShowByButton.h"

#include <string>
#include <utility>

#include <boost/describe/class.hpp>

namespace UI::BattlePass {

/// Explains what a kind of reward is good for, until the next press.
class BattlePassRewardInfo final : public Engine::Component {
public:
    struct DescriptionInfo {
        std::string Title;
        std::string Discription;
        Engine::Ref<Engine::Sprite> IconSprite;

        BOOST_DESCRIBE_CLASS(DescriptionInfo, (), (Title, Discription, IconSprite), (), ())
    };

    void Show(const std::string& rewardId);
    void Hide() { uISimplePanelShowByButton->Hide(); }

private:
    Engine::Ref<Engine::Image> icon;
    Engine::Ref<Engine::Text> titleText;
    Engine::Ref<Engine::Text> descriptionText;
    Engine::Ref<UISimplePanelShowByButton> uISimplePanelShowByButton;
    Engine::OrderedMap<std::string, DescriptionInfo> currencyPrefabs;  // by reward; "other" is the default

    BOOST_DESCRIBE_CLASS(
        BattlePassRewardInfo, (Engine::Component), (), (),
        (icon, titleText, descriptionText, uISimplePanelShowByButton, currencyPrefabs))
};

/// One reward of the pass: its picture and amount, and whether it is locked or taken. In the rows, a tap explains it.
class BattlePassReward final : public Engine::Component, public Engine::IClickHandler {
public:
    void Init(bool offerIsBought, bool isCollected);
    /// Selects the text that explains the reward.
    void SetRewardId(std::string id) { rewardId = std::move(id); }
    void SetCount(int count) { countText->SetText("x" + std::to_string(count)); }
    void SetIcon(Engine::Ref<Engine::Sprite> sprite) { image->SetSprite(sprite); }
    void SetFrame(Engine::Ref<Engine::Sprite> sprite) { frame->SetSprite(sprite); }
    void ShowFx() { fx->SetActive(true); }
    void DisableFx() { fx->SetActive(false); }
    /// Makes a tap show `info`, to the left or the right of the reward.
    void ShowInfoOnClick(Engine::Ref<BattlePassRewardInfo> info, bool toTheLeft);

    void OnClick(const Engine::PointerEvent&) override;

private:
    Engine::Ref<Engine::Text> countText;
    Engine::Ref<Engine::Image> image;
    Engine::Ref<Engine::Image> frame;
    Engine::Ref<Engine::GameObject> lockImage;
    Engine::Ref<Engine::GameObject> checkMark;
    Engine::Ref<Engine::GameObject> fx;

    Engine::Ref<BattlePassRewardInfo> rewardInfo;
    Engine::Ref<BattlePassRewardInfo> spawnedRewardInfo;
    bool leftPosition = true;
    std::string rewardId;

    BOOST_DESCRIBE_CLASS(
        BattlePassReward, (Engine::Component), (), (), (countText, image, frame, lockImage, checkMark, fx))
};

/// Creates the icons of rewards, for all parts of the pass.
class BattlePassIcons final : public Engine::Asset {
public:
    using Icon = Engine::Ref<BattlePassReward>;
    using Parent = Engine::Ref<Engine::GameObject>;

    // Each icon becomes the first child of `parent`. Null for a reward without a picture, such as a chest.
    Icon Add(const Configs::ArenaProgressRewardConfig& reward, const Parent& parent) const;
    Icon AddRandom(Configs::Chests::ChestItemVariant variant, int count, const Parent& parent) const;
    Icon AddCurrency(const std::string& id, int count, const Parent& parent) const;

    bool HasCurrency(const std::string& id) const { return currencyPrefabs.contains(id); }

private:
    using CardIcons = Engine::OrderedMap<Configs::Equipment::EquipSlotType, Icon>;

    Icon AddCard(const std::string& id, int count, const Parent& parent) const;

    CardIcons cardPrefabs;
    CardIcons unknownCardPrefabs;
    Engine::OrderedMap<std::string, Icon> currencyPrefabs;

    BOOST_DESCRIBE_CLASS(BattlePassIcons, (Engine::Asset), (), (), (cardPrefabs, unknownCardPrefabs, currencyPrefabs))
};

}  // namespace UI::BattlePass
