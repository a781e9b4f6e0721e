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
        if (!predefined && reward->RandomReward()) {
            ShowRandom(*reward->RandomReward());
            break;
        }
        if (!predefined || reward->Chest()) chest->SetActive(true);
        if (!predefined) break;
        Show(predefined->Variant.Id(), std::to_string(predefined->Count));
    }
    GameUtils::ForceRebuildLayouts(GetGameObject());
}

void UISimpleRewardsPanel::Show(const std::string& id, const std::string& count) {
    const auto found = rewardPrefab.find(id);
    if (found == rewardPrefab.end()) {
        return Engine::Log::Error(Engine::Format("cant find reward panel with id {0}", id));
    }
    found->second->SetActive(true);
    const auto label = found->second->GetComponentInChildren<Engine::Text>(true);
    if (label) label->SetText(count);
}

}  // namespace UI::Quests
