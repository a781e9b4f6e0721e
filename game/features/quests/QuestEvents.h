#pragma once

#include "engine/objects/Ref.h"

namespace Configs::Quests {
class QuestInfo;
}
namespace Contexts::Kernel::Controllers {
class Quest;
}

namespace LobbyEvents {

struct QuestProgressChangedEvent {
    Engine::Ref<const Configs::Quests::QuestInfo> Info;
};
struct QuestCompletedEvent {
    Engine::Ref<Contexts::Kernel::Controllers::Quest> Quest;
};
struct QuestChestChanged {};
struct QuestChestProgressChanged {};
struct QuestChestRewardsChanged {};

}  // namespace LobbyEvents
