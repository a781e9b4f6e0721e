#pragma once

#include "engine/drawing/Sprite.h"
#include "game/features/quests/QuestConditions.h"
#include "game/meta/rewards/ArenaProgressRewardConfig.h"

#include <string>
#include <vector>

#include <boost/describe/class.hpp>

namespace Configs::Quests {

/// The quests that must be completed before this one is offered.
class ShowConditions {
public:
    const std::vector<std::string>& CompletedQuests() const { return completedQuests; }

private:
    std::vector<std::string> completedQuests;

    BOOST_DESCRIBE_CLASS(ShowConditions, (), (), (), (completedQuests))
};

struct CompleteConditions {
    Engine::Ref<QuestsConditionConfig> Condition;
    int ConditionCount = 0;  ///< the number to reach
    int StartCount = 0;
    bool UseMightMultiplicator = false;  ///< only the displayed number grows with the player's might

    bool IsLockedByGamePlay() const { return Condition->IsLockedByGamePlay(); }
};
BOOST_DESCRIBE_STRUCT(CompleteConditions, (), (Condition, ConditionCount, StartCount, UseMightMultiplicator))

class QuestInfo final : public Engine::Asset {
public:
    const std::string& Id() const { return id; }
    Engine::Ref<Engine::Sprite> QuestIcon;
    const Quests::ShowConditions& ShowConditions() const { return showConditions; }
    const Quests::CompleteConditions& CompleteConditions() const { return completeConditions; }
    const std::vector<Engine::Ref<const ArenaProgressRewardConfig>>& Rewards() const { return rewards; }
    bool IsReplaceSupport = false;  ///< the player can replace it by watching a video
    bool IsAds = false;
    bool IsLockedByGamePlay() const { return completeConditions.IsLockedByGamePlay(); }
    std::string GetDescription() const;

private:
    std::string id;
    Engine::LocalizedString description;
    Quests::ShowConditions showConditions;
    Quests::CompleteConditions completeConditions;
    std::vector<Engine::Ref<const ArenaProgressRewardConfig>> rewards;

    BOOST_DESCRIBE_CLASS(
        QuestInfo, (Engine::Asset), (QuestIcon, IsReplaceSupport, IsAds), (),
        (id, description, showConditions, completeConditions, rewards))
};

class QuestsListConfig final : public Engine::Asset {
public:
    const std::vector<Engine::Ref<const QuestInfo>>& Quests() const { return quests; }
    /// Returns the first problem found, or an empty string.
    std::string Validate() const;
    std::string FindProblem() const { return Validate(); }

private:
    std::vector<Engine::Ref<const QuestInfo>> quests;

    BOOST_DESCRIBE_CLASS(QuestsListConfig, (Engine::Asset), (), (), (quests))
};

/// A day's quests, in the order in which they are offered.
struct QuestsDeck {
    std::vector<Engine::Ref<const QuestInfo>> Daily;
};
BOOST_DESCRIBE_STRUCT(QuestsDeck, (), (Daily))

class QuestsConfig final : public Engine::Asset {
public:
    using List = std::vector<Engine::Ref<const QuestInfo>>;

    List Daily;  ///< the quests of all decks
    std::vector<QuestsDeck> DailyDecks;
    const List& Storys() const { return storiesList->Quests(); }
    int DailyQuestsResetTimerMin = 1440;
    int VisibleDailyQuestsCount = 4;
    int AvailableDropsCountByDay = 1;  ///< only shown, not enforced

    /// Throws if neither list has the id.
    Engine::Ref<const QuestInfo> GetInfo(const std::string& id) const;
    /// Checks that no two quests share an id, and that the decks contain all daily quests and no others.
    std::string FindProblem() const;

private:
    Engine::Ref<QuestsListConfig> storiesList;

    BOOST_DESCRIBE_CLASS(
        QuestsConfig, (Engine::Asset),
        (Daily, DailyDecks, DailyQuestsResetTimerMin, VisibleDailyQuestsCount, AvailableDropsCountByDay), (),
        (storiesList))
};

}  // namespace Configs::Quests
