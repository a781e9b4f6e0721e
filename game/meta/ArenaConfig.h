#pragma once

#include "engine/assets/Asset.h"
#include "engine/values/OrderedMap.h"
#include "engine/words/LocalizedString.h"
#include "game/battle/configs/GridData.h"
#include "game/battle/configs/StacksGeneratorData.h"
#include "game/meta/ArenaSkinConfig.h"
#include "game/meta/BotConfig.h"
#include "game/meta/rewards/ArenaProgressRewardConfig.h"

#include <limits>
#include <string>
#include <vector>

#include <boost/describe/class.hpp>
#include <glm/vec2.hpp>

namespace Configs {

/// A chest that a win may bring to players within a range of cups.
class ArenaChestInfo {
public:
    Engine::Ref<const Chests::ChestContentConfig> Content() const { return content; }
    int MinCups() const { return minCups; }
    int MaxCups() const { return maxCups; }
    /// The chest's weight in the random choice among those that fit the player's cups.
    float Weight() const { return weight; }

private:
    Engine::Ref<const Chests::ChestContentConfig> content;
    int minCups = 0;
    int maxCups = std::numeric_limits<int>::max();
    float weight = 1.0f;

    BOOST_DESCRIBE_CLASS(ArenaChestInfo, (), (), (), (content, minCups, maxCups, weight))
};

/// An arena where duels are fought: its rivals, boards and rewards.
class ArenaConfig : public Engine::Asset {
public:
    using Rewards = Engine::OrderedMap<int, Engine::Ref<const ArenaProgressRewardConfig>>;

    const Engine::LocalizedString& ArenaName() const { return arenaName; }
    /// The number of cups from which this is the player's arena.
    int RequiredCups() const { return requiredCups; }
    /// One cup less than the last milestone requires.
    int MaxCups() const;
    const std::string& SceneName() const { return sceneName; }
    /// The recommended might, as shown to players.
    const std::string& RecommendedPower() const { return recommendedPower; }
    Engine::Ref<const ArenaSkinConfig> SkinConfig() const { return skinConfig; }

    // What a duel brings or costs.
    int WinRewardCups() const { return winRewardCups; }
    int WinRewardHard() const { return winRewardHard; }
    int WinRewardSoft() const { return winRewardSoft; }
    int WinRewardExp() const { return winRewardExp; }
    /// How many wins a day bring experience.
    int MaxDailyWinsForExp() const { return maxDailyWinsForExp; }
    /// The change in cups after a defeat; negative if cups are lost.
    int LoseCups() const { return loseCups; }

    const std::vector<ArenaChestInfo>& WinChests() const { return winChests; }
    /// Returns how many hours a kind of chest takes to open. Logs an error and returns 0 if the kind isn't listed.
    float GetChestDuration(const std::string& chestSkinId) const;
    /// The milestone rewards by the cups that they require, in ascending order.
    const Rewards& RewardByCups() const { return rewardByCups; }

    /// Describes the hands dealt to both players.
    Engine::Ref<const StacksGeneratorData> StacksGenerator() const { return stacksGenerator; }
    /// The boards; each battle gets a random one.
    const std::vector<Engine::Ref<GridData>>& GridVariants() const { return gridVariants; }
    /// The rivals, each with the lowest and the highest number of cups of the players that meet it.
    const Engine::OrderedMap<Engine::Ref<const BotConfig>, glm::ivec2>& BotVariants() const { return botVariants; }

    /// Returns what is wrong with the asset, or an empty string. `tools/check-assets` calls every `FindProblem`.
    std::string FindProblem() const;

private:
    Engine::LocalizedString arenaName;
    int requiredCups = 0;
    int winRewardCups = 0;
    int winRewardHard = 1;
    int winRewardSoft = 10;
    int winRewardExp = 10;
    int maxDailyWinsForExp = 10;
    int loseCups = 0;
    Engine::OrderedMap<std::string, float> chestDurationHours;
    std::vector<ArenaChestInfo> winChests;
    Rewards rewardByCups;
    std::string sceneName = "Game";
    std::string recommendedPower = "000%";
    Engine::Ref<StacksGeneratorData> stacksGenerator;
    std::vector<Engine::Ref<GridData>> gridVariants;
    Engine::OrderedMap<Engine::Ref<const BotConfig>, glm::ivec2> botVariants;
    Engine::Ref<ArenaSkinConfig> skinConfig;

    BOOST_DESCRIBE_CLASS(
        ArenaConfig, (Engine::Asset), (), (),
        (arenaName, requiredCups, winRewardCups, winRewardHard, winRewardSoft, winRewardExp, maxDailyWinsForExp,
         loseCups, chestDurationHours, winChests, rewardByCups, sceneName, recommendedPower, stacksGenerator,
         gridVariants, botVariants, skinConfig))
};

}  // namespace Configs
