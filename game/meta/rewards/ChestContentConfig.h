#pragma once

#include "engine/assets/Asset.h"
#include "engine/values/OrderedMap.h"
#include "framework/containers/SerializableDictionary.h"
#include "framework/wallet/ValuableId.h"
#include "game/meta/rewards/ChestItemVariant.h"

#include <string>
#include <vector>

#include <boost/describe/class.hpp>

namespace Configs::Chests {

/// The contents of an opened chest: amounts by wallet id, in the order in which they are shown.
using ChestRewards = Engine::OrderedMap<std::string, int>;

/// A random item of a kind, in a random number from `Min` to `Max` inclusive.
struct RandomChestItem {
    ChestItemVariant Variant = ChestItemVariant::Invalid;
    int Min = 0;
    int Max = 0;
};
BOOST_DESCRIBE_STRUCT(RandomChestItem, (), (Variant, Min, Max))

/// The possible contents of a chest. `ChestsController::GenerateRewards` draws the actual ones.
class ChestContentConfig final : public Engine::Asset {
public:
    using Items = Orvex::Grimcase::SerializableDictionary<Orvex::Wallet::ValuableId, int>;

    const std::string& SkinId() const { return skinId; }
    /// Items that are always in the chest.
    const Items& PredefinedItems() const { return items; }
    const std::vector<RandomChestItem>& RandomItems() const { return randomItems; }

private:
    std::string skinId;
    Items items;
    std::vector<RandomChestItem> randomItems;

    BOOST_DESCRIBE_CLASS(ChestContentConfig, (Engine::Asset), (), (), (skinId, items, randomItems))
};

}  // namespace Configs::Chests
