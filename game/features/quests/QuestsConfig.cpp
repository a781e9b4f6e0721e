#include "game/features/quests/QuestsConfig.h"

#include "engine/values/Characters.h"
#include "engine/values/Format.h"
#include "game/shared/Localization.h"

#include <algorithm>
#include <set>
#include <stdexcept>

namespace Configs::Quests {

using Engine::Format;

std::string QuestInfo::GetDescription() const {
    if (!GameUtils::IsSmart(description)) return GameUtils::SafeGetLocalizedString(description);
    const auto value = completeConditions.Condition->LocalizationValue();
    return GameUtils::SafeGetLocalizedString(
        description, {{"Value", value.value_or(std::to_string(completeConditions.ConditionCount))}});
}

std::string QuestsListConfig::Validate() const {
    std::set<std::string> ids;
    for (std::size_t i = 0; i < quests.size(); ++i) {
        if (!quests[i]) return Format("Quest #{0} is null", i);
        const auto& quest = *quests[i];
        const auto name = Format("Quest #{0} {1}", i, quest.Name());
        if (Engine::Trim(quest.Id()).empty()) return name + " invalid Id";
        if (!ids.insert(quest.Id()).second) return name + " duplicated Id " + quest.Id();
        if (!quest.CompleteConditions().Condition) return name + " CompleteConditions is null";
    }
    for (const auto& quest : quests) {
        for (const auto& id : quest->ShowConditions().CompletedQuests()) {
            if (!ids.contains(id)) {
                return Format("Quest {0} invalid ShowConditions.CompletedQuests `{1}`", quest->Name(), id);
            }
        }
    }
    return {};
}

Engine::Ref<const QuestInfo> QuestsConfig::GetInfo(const std::string& id) const {
    for (const auto* list : {&Daily, &Storys()}) {
        const auto found = std::ranges::find_if(*list, [&](const auto& quest) { return quest->Id() == id; });
        if (found != list->end()) return *found;
    }
    throw std::invalid_argument("cant find quest info by id " + id);
}

std::string QuestsConfig::FindProblem() const {
    std::set<std::string> ids;
    for (const auto* list : {&Daily, &Storys()}) {
        for (const auto& quest : *list) {
            if (!ids.insert(quest->Id()).second) return "two quests have the id " + quest->Id();
        }
    }
    for (const auto& deck : DailyDecks) {
        for (const auto& quest : deck.Daily) {
            if (std::ranges::find(Daily, quest) == Daily.end()) {
                return "DailyDecks: " + quest->Id() + " is missing in Daily";
            }
        }
    }
    for (const auto& quest : Daily) {
        const auto containsQuest = [&](const QuestsDeck& deck) { return std::ranges::count(deck.Daily, quest) > 0; };
        if (std::ranges::none_of(DailyDecks, containsQuest)) return "DailyDecks: no day has " + quest->Id();
    }
    return {};
}

}  // namespace Configs::Quests
