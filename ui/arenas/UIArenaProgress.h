#pragma once

#include "game/meta/ArenaConfig.h"
#include "ui/arenas/UIArenaProgressReward.h"
#include "ui/kit/StackedGridLayout.h"

#include <utility>
#include <vector>

namespace UI::ArenaProgress {

/// An arena's name and number, the cups it requires and the might it recommends.
class UIArenaInfoPanel final : public Engine::Component {
public:
    void Init(const Configs::ArenaConfig& arena, int index);

private:
    Engine::Ref<Engine::Text> arenaNameLabel;
    Engine::Ref<Engine::Text> arenaIndexLabel;
    Engine::Ref<Engine::Text> reqiredCupLabel;
    Engine::Ref<Engine::Text> recommendedPowerLabel;

    BOOST_DESCRIBE_CLASS(
        UIArenaInfoPanel, (Engine::Component), (), (),
        (arenaNameLabel, arenaIndexLabel, reqiredCupLabel, recommendedPowerLabel))
};

/// The cards that random rewards can contain from this arena on: spells, then hats, capes and staffs.
class UIArenaAvailableRewardsPanel final : public Engine::Component {
public:
    void Init(const Configs::ArenaConfig& arena, int index);
    /// The object beside which the bar marks the start of the arena.
    Engine::Ref<Engine::RectTransform> DegreePivot() const { return degreePivot; }

private:
    Engine::Ref<StackedGridLayout> gridLayout;
    Engine::Ref<StackedGridSizer> gridSizer;
    Engine::OrderedMap<Configs::Equipment::EquipSlotType, Engine::Ref<UIRewardCountIcon>> cardPrefabs;
    Engine::Ref<Engine::RectTransform> degreePivot;
    bool hidesFound = false;  // show only cards that are new to the player

    BOOST_DESCRIBE_CLASS(
        UIArenaAvailableRewardsPanel, (Engine::Component), (), (),
        (gridLayout, gridSizer, cardPrefabs, degreePivot, hidesFound))
};

/// The arena's rewards, each for a number of cups.
class UIArenaRewardsPanel final : public Engine::Component {
public:
    using Reward = Engine::Ref<UIArenaProgressReward>;

    void Init(Engine::Ref<const Configs::ArenaConfig> arena);
    void UpdateRewardStatuses();
    /// Each with the cups it requires, in the order of the road.
    const std::vector<std::pair<int, Reward>>& Rewards() const { return rewards; }

    Engine::Signal<int> OnClickClaimButton;  ///< with the reward's index

private:
    Engine::Ref<UIArenaProgressReward> rewardPrefab;
    Engine::Ref<Engine::GameObject> rewardsParent;

    Engine::Ref<const Configs::ArenaConfig> arenaConfig;
    std::vector<std::pair<int, Reward>> rewards;

    BOOST_DESCRIBE_CLASS(UIArenaRewardsPanel, (Engine::Component), (), (), (rewardPrefab, rewardsParent))
};

/// One arena of the road.
class UIArenaProgress final : public Engine::Component {
public:
    void Init(Engine::Ref<const Configs::ArenaConfig> arena, int index, bool isLastArena);
    void UpdateRewardStatuses() { rewardsPanel->UpdateRewardStatuses(); }
    /// Returns the first reward that can be claimed, or null.
    Engine::Ref<Engine::RectTransform> TryGetAvailableRewardTrfm() const;

    const Configs::ArenaConfig& ArenaConfig() const { return *arenaConfig; }
    UIArenaAvailableRewardsPanel& AvailablePanel() const { return *availablePanel; }
    UIArenaRewardsPanel& RewardsPanel() const { return *rewardsPanel; }

private:
    Engine::Ref<UIArenaAvailableRewardsPanel> availablePanel;
    Engine::Ref<UIArenaRewardsPanel> rewardsPanel;
    Engine::Ref<UIArenaInfoPanel> infoPanel;
    Engine::Ref<Engine::GameObject> soonPanel;
    Engine::Ref<Engine::Image> arenaArt;
    Engine::Ref<Engine::Image> gradient;
    Engine::Ref<Engine::Image> leftFlag;
    Engine::Ref<Engine::Image> rightFlag;
    Engine::Ref<Engine::Image> nameBkrg;
    Engine::Ref<Engine::Image> aranaPlate;

    Engine::Ref<const Configs::ArenaConfig> arenaConfig;

    BOOST_DESCRIBE_CLASS(
        UIArenaProgress, (Engine::Component), (), (),
        (availablePanel, rewardsPanel, infoPanel, soonPanel, arenaArt, gradient, leftFlag, rightFlag, nameBkrg,
         aranaPlate))
};

}  // namespace UI::ArenaProgress
