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
    const auto* own = currencyPrefabs.TryGet(rewardId);
    const auto& words = own ? *own : currencyPrefabs.at("other");
    icon->SetSprite(words.IconSprite);
    titleText->SetText(GameUtils::SafeLocalize(words.Title));
    descriptionText->SetText(GameUtils::SafeLocalize(words.Discription));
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
void ScrollIntoView(Engine::RectTransform& words) {
    const auto list = words.GetGameObject().GetComponentInParent<Engine::ScrollView>();
    const auto& window = list->Viewport();
    const auto corner = window.InverseTransformPoint(words.TransformPoint({words.GetRectangle().min, 0}));
    if (corner.y >= window.GetRectangle().min.y) return;
    list->GetComponent<UIAutoScroller>()->RequestAutoScroll(&words);
}

}  // namespace

void BattlePassReward::OnClick(const Engine::PointerEvent&) {
    if (!rewardInfo) return;
    Orvex::MelodaneSystem::Melodane::Singleton()->Play(Sounds::Click);
    if (!spawnedRewardInfo) {
        constexpr glm::vec2 ToTheRight(250, 0);
        spawnedRewardInfo = Engine::Copy(rewardInfo, &GetGameObject());
        auto& place = spawnedRewardInfo->GetRect();
        if (!leftPosition) place.SetAnchoredPosition(place.AnchoredPosition() + ToTheRight);
    }
    spawnedRewardInfo->Show(rewardId);
    ScrollIntoView(spawnedRewardInfo->GetRect());
}

namespace {

BattlePassIcons::Icon AddFirst(
    const BattlePassIcons::Icon& pattern, std::string id, int count, const BattlePassIcons::Parent& parent) {
    const auto icon = Engine::Copy(pattern, parent);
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
    const auto* pattern = cardPrefabs.TryGet(card->SlotType());
    if (!pattern) {
        Engine::Log::Error(Engine::Format("Reward card prefab for {0} not found", card->SlotType()));
        return {};
    }
    const auto icon = AddFirst(*pattern, Engine::Format("{0}", card->SlotType()), count, parent);
    icon->SetIcon(card->Icon());
    icon->SetFrame(cards->GetMinimalFrame(id, true));
    return icon;
}

BattlePassIcons::Icon BattlePassIcons::AddRandom(
    Configs::Chests::ChestItemVariant variant, int count, const Parent& parent) const {
    const auto slot = RewardsController::GetEquipSlotType(variant);
    const auto* pattern = unknownCardPrefabs.TryGet(slot);
    return pattern ? AddFirst(*pattern, Engine::Format("{0}", slot), count, parent) : Icon();
}

BattlePassIcons::Icon BattlePassIcons::AddCurrency(const std::string& id, int count, const Parent& parent) const {
    return AddFirst(currencyPrefabs.at(id), id, count, parent);
}

}  // namespace UI::BattlePass
