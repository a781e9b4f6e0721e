#include "ui/rewards/UIChestRewardsPanel.h"

#include "engine/frame/Log.h"
#include "engine/motion/Tweens.h"
#include "engine/values/Format.h"
#include "game/app/ControllersLocator.h"
#include "game/meta/CardConfigs.h"
#include "game/meta/CardsController.h"
#include "game/meta/rewards/RewardsController.h"
#include "game/shared/EnumUtils.h"
#include "game/shared/Hierarchy.h"
#include "game/shared/Layouts.h"

namespace UI::Chests {

namespace Tweens = Engine::Tweens;
using Configs::Wallet::Currency;
using Engine::Ease;

void UIChestRewardsPanel::Setup(const Configs::Chests::ChestRewards& rewards) {
    Clear();
    shownRewards = rewards;
    for (const auto& [id, count] : rewards) {
        Currency currency{};
        if (!EnumUtils::TryParseEnumWithPrefix(id, currency)) {
            AddCard(id, count);
        } else if (const auto* panel = currencyPanels.TryGet(currency)) {
            (*panel)->GetGameObject().SetActive(true);
            (*panel)->SetCount(count);
        } else {
            Engine::Log::Error(Engine::Format("Currency panel {0} not found", currency));
        }
    }
    const int last = static_cast<int>(slotsParent->Children().size()) - 1;
    for (const auto& [currency, panel] : currencyPanels) panel->GetGameObject().SetSiblingIndex(last);
    GameUtils::ForceRebuildLayouts(GetGameObject());
}

void UIChestRewardsPanel::Clear() {
    if (!slotsPool) {
        slotsPool.emplace(slotPrefab, slotsParent);
        spellIconsPool.emplace(spellIcon, slotsParent);
        equipIconsPool.emplace(equipIcon, slotsParent);
    }
    for (const auto& card : cards) {
        card.icon->GetGameObject().SetParent(slotsParent);
        card.pool->Release(card.icon);
    }
    for (const auto& slot : slots) slotsPool->Release(slot);
    cards.clear();
    slots.clear();
    GameUtils::DisableAllChildern(*slotsParent);
}

void UIChestRewardsPanel::AddCard(const std::string& id, int count) {
    const auto controller = ::Controllers::Get<Contexts::Kernel::Controllers::CardsController>();
    const auto config = controller->TryGetCardConfig(id);
    if (!config) return Engine::Log::Error("Card with id `" + id + "` not found");
    const auto slot = slots.emplace_back(slotsPool->Get());
    slot->SetCount(count);
    slot->SetTitle(controller->GetTitle(id));

    const bool isSpell = config->SlotType() == Configs::Equipment::EquipSlotType::Deck;
    auto& pool = isSpell ? *spellIconsPool : *equipIconsPool;
    const auto icon = cards.emplace_back(CardView{pool.Get(), &pool}).icon;
    icon->GetGameObject().SetParent(slot->Root(), false);
    icon->GetGameObject().GetRect()->SetAnchoredPosition({0, 0});
    icon->GetTransform().SetLocalScale(1);
    slot->Root()->GetTransform().SetLocalScale(isSpell ? spellIconScale : equipIconScale);
    icon->Init(id, true, controller->GetGrade(id) + 1);
    icon->SetGradeLabelActive(false);
}

Engine::Tween UIChestRewardsPanel::AnimateApper() {
    Engine::Tween::Kill(tweenTarget);
    canvasGroup->SetAlpha(0);
    Engine::Sequence appearing(tweenTarget);
    appearing.Insert(0, Tweens::Alpha(canvasGroup, 1, 0.15f));
    float at = 0;
    const auto animate = [&](Engine::Component& item) {
        const auto group = item.GetComponent<Engine::CanvasGroup>();
        group->SetAlpha(0);
        item.GetTransform().SetLocalScale(0.85f);
        appearing.Insert(at, Tweens::Alpha(group, 1, 0.15f).SetEase(Ease::Linear));
        appearing.Insert(at, Tweens::Scale(group, 1.25f, 0.2f).SetEase(Ease::OutSine));
        appearing.Insert(at + 0.2f, Tweens::Scale(group, 1, 0.15f).SetEase(Ease::InOutSine));
        at += 0.07f;
    };
    for (const auto& slot : slots) animate(*slot);
    at += 0.1f;
    for (const auto& [currency, panel] : currencyPanels) animate(*panel);
    return appearing;
}

Engine::Tween UIChestRewardsPanel::AnimateDisappear() {
    Engine::Tween::Kill(tweenTarget);
    return Tweens::Alpha(canvasGroup, 0, 0.5f).SetKey(tweenTarget);
}

void UIChestRewardsPanel::FlyCurrencies() {
    const auto controller = ::Controllers::Get<Contexts::Kernel::Controllers::RewardsController>();
    for (const auto& [id, count] : shownRewards) {
        Currency currency{};
        if (!EnumUtils::TryParseEnumWithPrefix(id, currency) || !currencyPanels.contains(currency)) continue;
        Engine::Task<> flight;
        controller->TryStartFlyIcon({id, count}, &currencyPanels.at(currency)->GetGameObject(), flight);
    }
}

void UIChestRewardsPanel::InstantHide() {
    Engine::Tween::Kill(tweenTarget);
    canvasGroup->SetAlpha(0);
}

}  // namespace UI::Chests
