#pragma once

#include "engine/values/DateTime.h"
#include "engine/values/OrderedMap.h"
#include "framework/persistence/PersistentDataProvider.h"

#include <string>

#include <boost/describe.hpp>

namespace Contexts::Kernel::Persistent {

enum class QuestState {
    NOT_AVAILABLE = 0,
    IS_AVAILABLE = 1,
    IS_SHOWED = 2,
    IS_STARTED = 3,
    IS_COMPLETED = 4,  ///< the reward may not have been claimed yet; once it has, the quest is hidden
};
BOOST_DESCRIBE_ENUM(QuestState, NOT_AVAILABLE, IS_AVAILABLE, IS_SHOWED, IS_STARTED, IS_COMPLETED)

struct QuestData {
    int Progress = 0;
    int MaxCount = 0;  // the displayed number to reach, which grows with the player's might
    Engine::TimeSpan StartPlaytime;
    QuestState StateType = QuestState::NOT_AVAILABLE;
    bool IsSkipped = false;       // replaced by watching a video
    bool IsHidden = true;         // not drawn yet, or already claimed
    bool BlockedRefrash = false;  // took the place of a replaced quest; nothing reads it yet
};
BOOST_DESCRIBE_STRUCT(
    QuestData, (), (Progress, MaxCount, StartPlaytime, StateType, IsSkipped, IsHidden, BlockedRefrash))

struct QuestsPersistentData : Orvex::PersistentData::IPersistentData {
    Engine::OrderedMap<std::string, QuestData> Quests;
    int CurDailyQuestsDeckIndex = -1;
    Engine::DateTime NextDailyQuestsResetDate;
};
BOOST_DESCRIBE_STRUCT(QuestsPersistentData, (), (Quests, CurDailyQuestsDeckIndex, NextDailyQuestsResetDate))

/// Call `Save` after changing the data.
class QuestsPersistentDataProvider final : public Orvex::PersistentData::PersistentDataProvider<QuestsPersistentData> {
};

}  // namespace Contexts::Kernel::Persistent
