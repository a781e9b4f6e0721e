#pragma once

#include "engine/canvas/Button.h"
#include "engine/canvas/CanvasGroup.h"
#include "engine/motion/Tween.h"
#include "engine/motion/TweenKey.h"
#include "engine/values/OrderedMap.h"
#include "framework/audio/AudioId.h"
#include "game/combat/configs/EquipSlotType.h"
#include "game/meta/ArenaSkinConfig.h"
#include "game/meta/rewards/ArenaProgressRewardConfig.h"
#include "game/meta/rewards/ArenaRewardsController.h"
#include "ui/arenas/UIRewardCountIcon.h"

namespace UI::ArenaProgress {

/// A reward on the road of cups: out of reach, ready to be claimed, or claimed.
class UIArenaProgressReward final : public Engine::Component, public Engine::IClickHandler {
public:
    using RewardStatus = Contexts::Kernel::Controllers::RewardStatus;

    void Init(
        const Configs::ArenaProgressRewardConfig& reward, const Configs::ArenaSkinConfig& skin, bool isFinalReward);
    void SetStatus(RewardStatus status);

    Engine::Button& ClaimButton() const { return *claimButton; }
    Engine::Signal<>& OnClickClaimButton() { return claimButton->Clicked(); }

    /// Opens the card's window, if the reward is a card.
    void OnClick(const Engine::PointerEvent&) override;

protected:
    void OnDestroyed() override { Engine::Tween::Kill(tweenTarget); }

private:
    using Icon = Engine::Ref<UIRewardCountIcon>;
    using Icons = Engine::OrderedMap<Configs::Equipment::EquipSlotType, Icon>;

    void ShowPredefined(const Configs::PredefinedRewardInfo& reward);
    void ShowChest(const std::string& skinId);
    Icon Add(const Icon& prefab);
    void Pulse();

    Orvex::MelodaneSystem::AudioId clickSound;
    Engine::Ref<Engine::CanvasGroup> canvasGroup;
    Engine::Ref<Engine::GameObject> checkmark;
    Engine::Ref<Engine::Button> claimButton;
    Engine::Ref<Engine::GameObject> rewardIconParent;
    Icon chestPrefab;
    Icons cardPrefabs;
    Icons unknownCardPrefabs;
    Engine::OrderedMap<std::string, Icon> currencyPrefabs;
    Engine::OrderedMap<std::string, Engine::Ref<Engine::Sprite>> rewardDecors;
    Engine::Ref<Engine::Image> rewardDecor;
    Engine::Ref<Engine::Image> rewardPlate;

    std::string cardId;
    Engine::TweenTag tweenTarget;
    Engine::Tween buttonTween;

    BOOST_DESCRIBE_CLASS(
        UIArenaProgressReward, (Engine::Component), (), (),
        (clickSound, canvasGroup, checkmark, claimButton, rewardIconParent, chestPrefab, cardPrefabs,
         unknownCardPrefabs, currencyPrefabs, rewardDecors, rewardDecor, rewardPlate))
};

}  // namespace UI::ArenaProgress
