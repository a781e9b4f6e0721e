#pragma once

#include "framework/containers/SerializableNullable.h"
#include "game/meta/rewards/ChestContentConfig.h"

#include <optional>

namespace Configs {

struct PredefinedRewardInfo {
    Orvex::Wallet::ValuableId Variant;
    int Count = 0;
};
BOOST_DESCRIBE_STRUCT(PredefinedRewardInfo, (), (Variant, Count))

/// A reward of a certain kind; the item itself is drawn when the reward is granted.
struct RandomRewardInfo {
    Chests::ChestItemVariant Variant = Chests::ChestItemVariant::Invalid;
    int Count = 0;
};
BOOST_DESCRIBE_STRUCT(RandomRewardInfo, (), (Variant, Count))

/// A reward on a road of cups, in a quest or in a pass: the first of the three fields that is set.
class ArenaProgressRewardConfig final : public Engine::Asset {
public:
    std::optional<PredefinedRewardInfo> PredefinedReward() const { return predefinedReward; }
    bool PredefinedRewardHasValue() const { return predefinedReward.HasValue(); }
    std::optional<RandomRewardInfo> RandomReward() const { return randomReward; }
    bool RandomRewardHasValue() const { return randomReward.HasValue(); }
    Engine::Ref<const Chests::ChestContentConfig> Chest() const { return chest; }

private:
    Orvex::Grimcase::SerializableNullable<PredefinedRewardInfo> predefinedReward;
    Orvex::Grimcase::SerializableNullable<RandomRewardInfo> randomReward;
    Engine::OptionalRef<Chests::ChestContentConfig> chest;

    BOOST_DESCRIBE_CLASS(ArenaProgressRewardConfig, (Engine::Asset), (), (), (predefinedReward, randomReward, chest))
};

}  // namespace Configs
