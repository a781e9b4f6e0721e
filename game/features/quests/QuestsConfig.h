#pragma once

#include "engine/drawing/Sprite.h"
#include "game/features/quests/QuestConditions.h"
#include "game/meta/rewards/ArenaProgressRewardConfig.h"

#include <string>
#include <vector>

#include <boost/describe/class.hpp>

namespace Configs::Quests {

/// A quest is offered once all of these have been completed.
class ShowConditions {
public:
    const std::vector<std::string>& CompletedQuests() const { return completedQuests; }

private:
    std::vector<std::string> completedQuests;

    BOOST_DESCRIBE_CLASS(ShowConditions, (), (), (), (completedQuests))
};

struct CompleteConditions {
    Engine::Ref<QuestsConditionConfig> Condition;
    int ConditionCount = 0;  ///< to reach
    int StartCount = 0;
    bool UseMightMultiplicator = false;  ///< what is shown grows with the player's might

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
    bool IsReplaceSupport = false;  ///< watching a video puts another quest in its place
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
    /// The first thing that is wrong with it, or nothing.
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

    List Daily;  ///< of all decks
    std::vector<QuestsDeck> DailyDecks;
    const List& Storys() const { return storiesList->Quests(); }
    int DailyQuestsResetTimerMin = 1440;
    int VisibleDailyQuestsCount = 4;
    int AvailableDropsCountByDay = 1;

    /// Throws when neither list has it.
    Engine::Ref<const QuestInfo> GetInfo(const std::string& id) const;
    /// An id stands for one quest, daily or not. A daily one is in a deck as well.
    std::string FindProblem() const;

private:
    Engine::Ref<QuestsListConfig> storiesList;

    BOOST_DESCRIBE_CLASS(
        QuestsConfig, (Engine::Asset),
        (Daily, DailyDecks, DailyQuestsResetTimerMin, VisibleDailyQuestsCount, AvailableDropsCountByDay), (),
        (storiesList))
};

}  // namespace Configs::Quests
