#include "ui/defenders/EndEventPanelUI.h"

#include "engine/motion/Sequence.h"
#include "engine/motion/Tweens.h"
#include "engine/scene/Copy.h"
#include "engine/values/Format.h"
#include "framework/audio/Melodane.h"
#include "framework/forms/FormManager.h"
#include "game/app/ControllersLocator.h"
#include "game/shared/Hierarchy.h"
#include "game/shared/Sounds.h"
#include "ui/defenders/LobbyDefenderChestForm.h"

#include <utility>

namespace UI::DefenderChest {

namespace Tweens = Engine::Tweens;
using Contexts::Kernel::Controllers::DefenderChestController;
using Contexts::Kernel::Controllers::RewardsController;
using Engine::Ease;

void EndEventPanelUI::OnCreated() {
    getButton->Clicked().Subscribe(this, [this] { Collect(); });
}

void EndEventPanelUI::Show(Rewards rewards) {
    Hide();
    GetGameObject().SetActive(true);
    collectedRewards = std::move(rewards);
    Orvex::MelodaneSystem::Melodane::Singleton()->Play(Sounds::ChestOpen);
    if (collectedRewards.Coins > 0) Add("Currency/Soft", collectedRewards.Coins);
    for (const auto& chest : collectedRewards.Chests) {
        for (const auto& reward : chest.rewards) {
            if (const auto random = reward->RandomReward()) {
                Add(Engine::Format("{0}", random->Variant), random->Count);
            } else if (const auto predefined = reward->PredefinedReward()) {
                Add(predefined->Variant.Id(), predefined->Count);
            }
        }
    }
    coinsText->SetText(std::to_string(collectedRewards.Coins));
    getButton->SetInteractable(true);
    Appear();
}

void EndEventPanelUI::Add(const std::string& id, int count) {
    const auto reward = Engine::Copy(rewardsPanelTemplate, rewardsPanelTemplate->GetGameObject().Parent());
    reward->GetGameObject().SetActive(true);
    reward->Setup(id, count);
    spawnedRewards.push_back(reward);
}

void EndEventPanelUI::Appear() {
    Engine::Sequence appearing(this);
    const auto appear = [&](float at, const Engine::Ref<Engine::CanvasGroup>& group, float scale, float seconds) {
        appearing.Insert(at, Tweens::Alpha(group, 0, seconds).From());
        appearing.Insert(at, Tweens::Scale(group, scale, 0.4f).From().SetEase(Ease::OutBack));
    };
    appearing.Insert(0, Tweens::Alpha(ground, 0, 0.35f).From());
    appear(0, windowBack, 0.85f, 0.35f);
    appear(0.2f, chestParent, 1.15f, 0.35f);
    float at = 0.4f;
    for (const auto& reward : spawnedRewards) {
        appear(at, reward->GetComponent<Engine::CanvasGroup>(), 0.85f, 0.25f);
        at += 0.15f;
    }
}

void EndEventPanelUI::OnDisabled() {
    Engine::Tween::Complete(this);
    for (const auto& reward : std::exchange(spawnedRewards, {})) GameUtils::SafeDestroyGo(reward);
}

/// Disables the button first: the window can still be pressed while it closes.
void EndEventPanelUI::Collect() {
    getButton->SetInteractable(false);
    RewardsController::Rewards rewards;
    for (const auto& chest : collectedRewards.Chests) {
        rewards.insert(rewards.end(), chest.rewards.begin(), chest.rewards.end());
    }
    CloseForm<Forms::LobbyDefenderChestForm>(*Orvex::FormManagement::FormManager::Singleton());
    const auto chest = ::Controllers::Get<DefenderChestController>();
    chest->CollectRewards(rewards, collectedRewards.Coins);
    chest->EndEvent();
}

}  // namespace UI::DefenderChest
