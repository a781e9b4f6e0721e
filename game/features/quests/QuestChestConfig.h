#pragma once

#include "framework/containers/SerializableNullable.h"
#include "game/app/DataProvidersLocator.h"
#include "game/meta/rewards/ArenaProgressRewardConfig.h"
#include "game/meta/rewards/ChestContentConfig.h"

#include <optional>
#include <string>
#include <vector>

#include <boost/describe/class.hpp>

namespace Configs::Chests {

/// A chest that fills as the player claims daily quests within its time limit.
class QuestChestConfig final : public Engine::Asset {
public:
    using Gifts = std::vector<Engine::Ref<const ArenaProgressRewardConfig>>;

    const std::string& Id() const { return Name(); }
    int RequiredQuests() const { return requiredQuests; }
    Engine::Ref<const ChestContentConfig> FinalReward() const { return finalReward; }
    /// On the way to the final reward, at equal distances.
    const Gifts& MiddleRewards() const { return middleRewards; }
    std::optional<float> DurationHours() const { return durationHours; }

private:
    int requiredQuests = 10;
    Engine::Ref<const ChestContentConfig> finalReward;
    Gifts middleRewards;
    Orvex::Grimcase::SerializableNullable<float> durationHours;

    BOOST_DESCRIBE_CLASS(
        QuestChestConfig, (Engine::Asset), (), (), (requiredQuests, finalReward, middleRewards, durationHours))
};

class QuestChestsLibrary final : public Engine::Asset {
public:
    const std::vector<Engine::Ref<const QuestChestConfig>>& Variants() const { return variants; }

private:
    std::vector<Engine::Ref<const QuestChestConfig>> variants;

    BOOST_DESCRIBE_CLASS(QuestChestsLibrary, (Engine::Asset), (), (), (variants))
};

}  // namespace Configs::Chests

namespace DataProviders {

class QuestChestsDataProvider final : public Engine::Object, public IDataProvider {
public:
    Engine::Task<> InitializeAsync() override;

    const std::vector<Engine::Ref<const Configs::Chests::QuestChestConfig>>& Variants() const {
        return library->Variants();
    }
    /// Returns null if no variant has the id.
    Engine::Ref<const Configs::Chests::QuestChestConfig> Find(const std::string& id) const;

private:
    Engine::Ref<const Configs::Chests::QuestChestsLibrary> library;
};

}  // namespace DataProviders
