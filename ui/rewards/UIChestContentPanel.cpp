#include "ui/rewards/UIChestContentPanel.h"

#include "engine/frame/Log.h"
#include "game/app/ControllersLocator.h"
#include "game/meta/CardConfigs.h"
#include "game/meta/CardsController.h"
#include "game/shared/Hierarchy.h"

namespace UI::Chests {

void UIChestContentPanel::SetCount(const Configs::Chests::ChestRewards& rewards) {
    if (!slotsPool) slotsPool.emplace(slotPrefab, slotsParent);
    GameUtils::DisableAllChildern(*slotsParent);
    for (const auto& slot : slots) slotsPool->Release(slot);
    slots.clear();
    for (const auto& [id, count] : rewards) {
        const auto icon = FindIcon(id);
        if (!icon) {
            Engine::Log::Error("Unknown reward `" + id + "`");
            continue;
        }
        const auto slot = slots.emplace_back(slotsPool->Get());
        slot->GetGameObject().SetSiblingIndex(static_cast<int>(slotsParent->Children().size()) - 1);
        slot->SetCount(count);
        slot->SetIcon(icon);
    }
}

Engine::Ref<Engine::Sprite> UIChestContentPanel::FindIcon(const std::string& id) const {
    const auto cards = ::Controllers::Get<Contexts::Kernel::Controllers::CardsController>();
    if (const auto card = cards->TryGetCardConfig(id)) {
        const auto* unknown = unknownEquipIcons.TryGet(card->SlotType());
        return unknown ? *unknown : unknownSpellIcon;
    }
    const auto* currency = currencyIcons.TryGet(id);
    return currency ? *currency : Engine::Ref<Engine::Sprite>();
}

}  // namespace UI::Chests
