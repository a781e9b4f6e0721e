#include "ui/quests/UISimpleRewardsPanel.h"

#include "engine/canvas/Text.h"
#include "engine/values/Format.h"
#include "game/shared/Layouts.h"

namespace UI::Quests {

void UISimpleRewardsPanel::Init(const std::vector<Engine::Ref<const Configs::ArenaProgressRewardConfig>>& rewards) {
    for (const auto& [id, object] : rewardPrefab) object->SetActive(false);
    chest->SetActive(false);
    for (const auto& reward : rewards) {
        const auto predefined = reward->PredefinedReward();
        if (!predefined || reward->Chest()) chest->SetActive(true);
        if (!predefined) break;
        const auto& id = predefined->Variant.Id();
        if (const auto found = rewardPrefab.find(id); found != rewardPrefab.end()) {
            found->second->SetActive(true);
            const auto count = found->second->GetComponentInChildren<Engine::Text>(true);
            if (count) count->SetText(std::to_string(predefined->Count));
        } else {
            Engine::Log::Error(Engine::Format("cant find reward panel with id {0}", id));
        }
    }
    GameUtils::ForceRebuildLayouts(GetGameObject());
}

}  // namespace UI::Quests
