#include "ui/arenas/UIArenaProgressReward.h"

#include "engine/motion/Sequence.h"
#include "engine/motion/Tweens.h"
#include "engine/scene/Copy.h"
#include "engine/values/Format.h"
#include "framework/audio/Melodane.h"
#include "framework/events/EventRouter.h"
#include "game/app/ControllersLocator.h"
#include "game/meta/CardsController.h"
#include "game/meta/rewards/ChestsController.h"
#include "game/meta/rewards/RewardsController.h"
#include "game/shared/Hierarchy.h"
#include "ui/lobby/LobbyEvents.h"

namespace UI::ArenaProgress {

using Contexts::Kernel::Controllers::CardsController;
using Contexts::Kernel::Controllers::ChestsController;
using Contexts::Kernel::Controllers::RewardsController;

void UIArenaProgressReward::Init(
    const Configs::ArenaProgressRewardConfig& reward, const Configs::ArenaSkinConfig& skin, bool isFinalReward) {
    GameUtils::DisableAllChildern(*rewardIconParent);
    cardId.clear();
    rewardPlate->SetSprite(isFinalReward ? skin.FinalRewardPlate() : skin.RewardPlate());
    if (const auto predefined = reward.PredefinedReward()) {
        ShowPredefined(*predefined);
    } else if (const auto random = reward.RandomReward()) {
        const auto prefab = unknownCardPrefabs.find(RewardsController::GetEquipSlotType(random->Variant));
        if (prefab != unknownCardPrefabs.end()) Add(prefab->second)->SetCount(random->Count);
    } else if (const auto chest = reward.Chest()) {
        ShowChest(chest->SkinId());
    } else {
        Engine::Log::Error("Reward is empty");
    }
}

void UIArenaProgressReward::ShowPredefined(const Configs::PredefinedRewardInfo& reward) {
    const auto& id = reward.Variant.Id();
    const auto cards = ::Controllers::Get<CardsController>();
    if (const auto currency = currencyPrefabs.find(id); currency != currencyPrefabs.end()) {
        Add(currency->second)->SetCount(reward.Count);
    } else if (const auto card = cards->TryGetCardConfig(id)) {
        cardId = id;
        if (const auto prefab = cardPrefabs.find(card->SlotType()); prefab != cardPrefabs.end()) {
            const auto icon = Add(prefab->second);
            icon->SetIcon(card->Icon());
            icon->SetFrame(cards->GetMinimalFrame(id, true));
            icon->SetCount(reward.Count);
        } else {
            Engine::Log::Error(Engine::Format("Reward card prefab for {0} not found", card->SlotType()));
        }
    } else {
        Engine::Log::Error(Engine::Format("Reward prefab for {0} not found", id));
    }
    const auto decor = rewardDecors.find(id);
    rewardDecor->GetGameObject().SetActive(decor != rewardDecors.end());
    if (decor != rewardDecors.end()) rewardDecor->SetSprite(decor->second);
}

void UIArenaProgressReward::ShowChest(const std::string& skinId) {
    Engine::Ref<const Configs::Chests::ChestSkinConfig> skin;
    if (!::Controllers::Get<ChestsController>()->TryGetChestSkinConfig(skinId, skin)) {
        return Engine::Log::Error(Engine::Format("ChestConfig `{0}` not found", skinId));
    }
    Add(chestPrefab)->SetIcon(skin->Icon());
}

UIArenaProgressReward::Icon UIArenaProgressReward::Add(const Icon& prefab) {
    return Engine::Copy(prefab, rewardIconParent);
}

void UIArenaProgressReward::SetStatus(RewardStatus status) {
    claimButton->GetGameObject().SetActive(status == RewardStatus::Available);
    checkmark->SetActive(status == RewardStatus::Applied);
    const float brightness = status == RewardStatus::NotAvailable ? 0.5f : 1.0f;
    for (const auto& graphic : GetGameObject().GetComponentsInChildren<Engine::Graphic>()) {
        graphic->SetColor({brightness, brightness, brightness, 1});
    }
    buttonTween.Kill();
    if (status == RewardStatus::Available) {
        Pulse();
    } else {
        claimButton->GetTransform().SetLocalScale(0.4f);
    }
}

void UIArenaProgressReward::Pulse() {
    using Engine::Ease;
    const auto scale = [this](float size, float seconds) {
        return Engine::Tweens::Scale(claimButton, size, seconds).SetEase(Ease::OutSine);
    };
    Engine::Sequence pulse(tweenTarget);
    pulse.Append(scale(0.35f, 0.2f));
    pulse.Append(scale(0.5f, 0.25f));
    pulse.Append(scale(0.38f, 0.2f).SetEase(Ease::InOutSine));
    pulse.Append(scale(0.4f, 0.15f).SetEase(Ease::InOutSine));
    pulse.AppendInterval(0.5f);
    buttonTween = pulse.SetEndless();
}

void UIArenaProgressReward::OnClick(const Engine::PointerEvent&) {
    if (!::Controllers::Get<CardsController>()->TryGetCardConfig(cardId)) return;
    Orvex::MelodaneSystem::Melodane::Singleton()->Play(clickSound);
    Orvex::EventRouting::EventRouter::Singleton()->Publish(LobbyEvents::ShowCardUpgrade{.CardId = cardId});
}

}  // namespace UI::ArenaProgress
