#include "ui/arenas/UIArenaProgress.h"

#include "engine/scene/Copy.h"
#include "engine/values/Format.h"
#include "framework/identity/IdentityExtensions.h"
#include "game/app/ControllersLocator.h"
#include "game/meta/ArenasController.h"
#include "game/meta/CardsController.h"
#include "game/shared/Hierarchy.h"
#include "game/shared/Localization.h"

namespace UI::ArenaProgress {

using Configs::Equipment::EquipSlotType;
using Contexts::Kernel::Controllers::ArenaRewardsController;
using Contexts::Kernel::Controllers::ArenasController;
using Contexts::Kernel::Controllers::CardsController;
using Contexts::Kernel::Controllers::RewardStatus;

void UIArenaInfoPanel::Init(const Configs::ArenaConfig& arena, int index) {
    arenaNameLabel->SetText(GameUtils::SafeGetLocalizedString(arena.ArenaName()));
    arenaIndexLabel->SetText(::Controllers::Get<ArenasController>()->GetFormattedArenaIndex(index));
    reqiredCupLabel->SetText(std::to_string(arena.RequiredCups()));
    recommendedPowerLabel->SetText(arena.RecommendedPower());
}

void UIArenaAvailableRewardsPanel::Init(const Configs::ArenaConfig& arena, int index) {
    const auto cards = ::Controllers::Get<CardsController>();
    GameUtils::DisableAllChildern(gridLayout->GetGameObject());
    bool isAnyShown = false;
    for (const auto slot : {EquipSlotType::Deck, EquipSlotType::Hat, EquipSlotType::Cape, EquipSlotType::Staff}) {
        for (const auto& [id, card] : cards->AllCards()) {
            if (card->SlotType() != slot || card->RequiredArena() != index) continue;
            if (hidesFound && cards->IsFound(id)) continue;
            const auto prefab = cardPrefabs.find(slot);
            if (prefab == cardPrefabs.end()) {
                Engine::Log::Error(Engine::Format("Reward card prefab for {0} not found", slot));
                continue;
            }
            const auto icon = Engine::Copy(prefab->second, &gridLayout->GetGameObject());
            icon->SetCardId(id);
            icon->SetIcon(card->Icon());
            icon->SetFrame(cards->GetMinimalFrame(id, true));
            isAnyShown = true;
        }
    }
    gridSizer->SetSizeByContent();
    degreePivot->GetGameObject().SetActive(isAnyShown);  // the heading of the cards
    GetGameObject().SetActive(!arena.RewardByCups().empty() && (isAnyShown || !hidesFound));
}

void UIArenaRewardsPanel::Init(Engine::Ref<const Configs::ArenaConfig> arena) {
    arenaConfig = arena;
    if (rewards.empty()) {
        GameUtils::DisableAllChildern(*rewardsParent);
        const int last = static_cast<int>(arena->RewardByCups().size()) - 1;
        for (const auto& [cups, reward] : arena->RewardByCups()) {
            const int index = static_cast<int>(rewards.size());
            const auto view = Engine::Copy(rewardPrefab, rewardsParent);
            view->Init(*reward, *arena->SkinConfig(), index == last);
            view->OnClickClaimButton().Subscribe(this, [this, index] { OnClickClaimButton(index); });
            Orvex::IdentityManagement::SetIdentity(*view, {arena->Name(), "UIArenaProgressReward", index});
            Orvex::IdentityManagement::SetIdentity(
                view->ClaimButton(), {arena->Name(), "ProgressRewardClaimButton", index});
            rewards.emplace_back(cups, view);
        }
    }
    UpdateRewardStatuses();
}

void UIArenaRewardsPanel::UpdateRewardStatuses() {
    const auto controller = ::Controllers::Get<ArenaRewardsController>();
    for (std::size_t i = 0; i < rewards.size(); ++i) {
        rewards[i].second->SetStatus(controller->GetRewardStatus(*arenaConfig, static_cast<int>(i)));
    }
}

void UIArenaProgress::Init(Engine::Ref<const Configs::ArenaConfig> arena, int index, bool isLastArena) {
    arenaConfig = arena;
    availablePanel->Init(*arena, index);
    rewardsPanel->Init(arena);
    rewardsPanel->OnClickClaimButton.Subscribe(this, [this](int reward) {
        ::Controllers::Get<ArenaRewardsController>()->TryApplyReward(*arenaConfig, reward);
    });
    soonPanel->SetActive(isLastArena);
    infoPanel->Init(*arena, index);

    const auto& skin = *arena->SkinConfig();
    arenaArt->SetSprite(skin.Art());
    gradient->SetSprite(skin.Gradient());
    aranaPlate->SetSprite(skin.AranaPlate());
    const auto showOptional = [](Engine::Image& image, const Configs::ArenaSkinConfig::Picture& picture) {
        image.SetSprite(picture);
        image.SetEnabled(static_cast<bool>(picture));
    };
    showOptional(*leftFlag, skin.OptionalFlagArt());
    showOptional(*rightFlag, skin.OptionalFlagArt());
    showOptional(*nameBkrg, skin.OptionalNameBkrg());
}

Engine::Ref<Engine::RectTransform> UIArenaProgress::TryGetAvailableRewardTrfm() const {
    const auto controller = ::Controllers::Get<ArenaRewardsController>();
    int index = 0;
    for (const auto& [cups, reward] : rewardsPanel->Rewards()) {
        if (controller->GetRewardStatus(*arenaConfig, index++) == RewardStatus::Available) return &reward->GetRect();
    }
    return {};
}

}  // namespace UI::ArenaProgress
