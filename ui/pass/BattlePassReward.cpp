#include "ui/pass/BattlePassReward.h"

#include "engine/canvas/ScrollView.h"
#include "engine/scene/Copy.h"
#include "engine/values/Format.h"
#include "framework/audio/Melodane.h"
#include "game/app/ControllersLocator.h"
#include "game/meta/CardsController.h"
#include "game/meta/rewards/RewardsController.h"
#include "game/shared/Localization.h"
#include "game/shared/Sounds.h"
#include "ui/kit/UIAutoScroller.h"

namespace UI::BattlePass {

using Contexts::Kernel::Controllers::CardsController;
using Contexts::Kernel::Controllers::RewardsController;

void BattlePassRewardInfo::Show(const std::string& rewardId) {
    const auto* found = currencyPrefabs.TryGet(rewardId);
    const auto& info = found ? *found : currencyPrefabs.at("other");
    icon->SetSprite(info.IconSprite);
    titleText->SetText(GameUtils::SafeLocalize(info.Title));
    descriptionText->SetText(GameUtils::SafeLocalize(info.Discription));
    uISimplePanelShowByButton->Show();
}

void BattlePassReward::Init(bool offerIsBought, bool isCollected) {
    lockImage->SetActive(!offerIsBought);
    checkMark->SetActive(offerIsBought && isCollected);
    if (spawnedRewardInfo) spawnedRewardInfo->Hide();
}

void BattlePassReward::ShowInfoOnClick(Engine::Ref<BattlePassRewardInfo> info, bool toTheLeft) {
    rewardInfo = info;
    leftPosition = toTheLeft;
}

namespace {

/// Scrolls if the explanation would be below the visible part of the list, as in the lowest row.
void ScrollIntoView(Engine::RectTransform& target) {
    const auto scrollView = target.GetGameObject().GetComponentInParent<Engine::ScrollView>();
    const auto& viewport = scrollView->Viewport();
    const auto corner = viewport.InverseTransformPoint(target.TransformPoint({target.LocalRect().min, 0}));
    if (corner.y >= viewport.LocalRect().min.y) return;
    scrollView->GetComponent<UIAutoScroller>()->RequestAutoScroll(&target);
}

}  // namespace

void BattlePassReward::OnClick(const Engine::PointerEvent&) {
    if (!rewardInfo) return;
    Orvex::MelodaneSystem::Melodane::Singleton()->Play(Sounds::Click);
    if (!spawnedRewardInfo) {
        constexpr glm::vec2 ToTheRight(250, 0);
        spawnedRewardInfo = Engine::Copy(rewardInfo, &GetGameObject());
        auto& rect = spawnedRewardInfo->GetRect();
        if (!leftPosition) rect.SetAnchoredPosition(rect.AnchoredPosition() + ToTheRight);
    }
    spawnedRewardInfo->Show(rewardId);
    ScrollIntoView(spawnedRewardInfo->GetRect());
}

namespace {

BattlePassIcons::Icon AddFirst(
    const BattlePassIcons::Icon& prefab, std::string id, int count, const BattlePassIcons::Parent& parent) {
    const auto icon = Engine::Copy(prefab, parent);
    icon->GetGameObject().SetSiblingIndex(0);
    icon->SetRewardId(std::move(id));
    icon->SetCount(count);
    return icon;
}

}  // namespace

BattlePassIcons::Icon BattlePassIcons::Add(
    const Configs::ArenaProgressRewardConfig& reward, const Parent& parent) const {
    if (const auto predefined = reward.PredefinedReward()) {
        const auto& id = predefined->Variant.Id();
        return HasCurrency(id) ? AddCurrency(id, predefined->Count, parent) : AddCard(id, predefined->Count, parent);
    }
    if (const auto random = reward.RandomReward()) return AddRandom(random->Variant, random->Count, parent);
    if (!reward.Chest()) Engine::Log::Error("Reward is empty");
    return {};
}

BattlePassIcons::Icon BattlePassIcons::AddCard(const std::string& id, int count, const Parent& parent) const {
    const auto cards = ::Controllers::Get<CardsController>();
    const auto card = cards->TryGetCardConfig(id);
    if (!card) {
        Engine::Log::Error(Engine::Format("Reward prefab for {0} not found", id));
        return {};
    }
    const auto* prefab = cardPrefabs.TryGet(card->SlotType());
    if (!prefab) {
        Engine::Log::Error(Engine::Format("Reward card prefab for {0} not found", card->SlotType()));
        return {};
    }
    const auto icon = AddFirst(*prefab, Engine::Format("{0}", card->SlotType()), count, parent);
    icon->SetIcon(card->Icon());
    icon->SetFrame(cards->GetMinimalFrame(id, true));
    return icon;
}

BattlePassIcons::Icon BattlePassIcons::AddRandom(
    Configs::Chests::ChestItemVariant variant, int count, const Parent& parent) const {
    const auto slot = RewardsController::GetEquipSlotType(variant);
    const auto* prefab = unknownCardPrefabs.TryGet(slot);
    return prefab ? AddFirst(*prefab, Engine::Format("{0}", slot), count, parent) : Icon();
}

BattlePassIcons::Icon BattlePassIcons::AddCurrency(const std::string& id, int count, const Parent& parent) const {
    return AddFirst(currencyPrefabs.at(id), id, count, parent);
}

}  // namespace UI::BattlePass
