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

/// A chest that a win may bring, for players with so many cups.
class ArenaChestInfo {
public:
    Engine::Ref<const Chests::ChestContentConfig> Content() const { return content; }
    int MinCups() const { return minCups; }
    int MaxCups() const { return maxCups; }
    /// Its share of all that fit.
    float Weight() const { return weight; }

private:
    Engine::Ref<const Chests::ChestContentConfig> content;
    int minCups = 0;
    int maxCups = std::numeric_limits<int>::max();
    float weight = 1.0f;

    BOOST_DESCRIBE_CLASS(ArenaChestInfo, (), (), (), (content, minCups, maxCups, weight))
};

/// One of the places where duels are fought: who waits there, and what can be won.
class ArenaConfig : public Engine::Asset {
public:
    using Rewards = Engine::OrderedMap<int, Engine::Ref<const ArenaProgressRewardConfig>>;

    const Engine::LocalizedString& ArenaName() const { return arenaName; }
    /// From so many cups on it is the player's arena.
    int RequiredCups() const { return requiredCups; }
    /// One less than its last milestone.
    int MaxCups() const;
    const std::string& SceneName() const { return sceneName; }
    /// The might that players should have; as it is shown.
    const std::string& RecommendedPower() const { return recommendedPower; }
    Engine::Ref<const ArenaSkinConfig> SkinConfig() const { return skinConfig; }

    // What a duel changes.
    int WinRewardCups() const { return winRewardCups; }
    int WinRewardHard() const { return winRewardHard; }
    int WinRewardSoft() const { return winRewardSoft; }
    int WinRewardExp() const { return winRewardExp; }
    /// So many wins a day bring experience.
    int MaxDailyWinsForExp() const { return maxDailyWinsForExp; }
    /// Negative where cups are lost.
    int LoseCups() const { return loseCups; }

    const std::vector<ArenaChestInfo>& WinChests() const { return winChests; }
    /// How many hours a kind of chest takes to open. One that isn't listed is logged and takes none.
    float GetChestDuration(const std::string& chestSkinId) const;
    /// The milestones by the cups that they need, in ascending order.
    const Rewards& RewardByCups() const { return rewardByCups; }

    /// The hand with which both sides play there.
    Engine::Ref<const StacksGeneratorData> StacksGenerator() const { return stacksGenerator; }
    /// The boards, of which each battle gets one.
    const std::vector<Engine::Ref<GridData>>& GridVariants() const { return gridVariants; }
    /// The rivals, each with the fewest and the most cups of the players whom it meets.
    const Engine::OrderedMap<Engine::Ref<const BotConfig>, glm::ivec2>& BotVariants() const { return botVariants; }

    /// For `tools/check-assets`, as the others of this name.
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
