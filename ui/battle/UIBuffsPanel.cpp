/*
 * Mirrors the buffs of one player by following the battle's buff events. An added buff takes an
 * item from the pool, and `items` maps its progress object to that item, so that later changes and
 * the removal find it again. Init has to come first, as it creates the pool and the subscriptions.
 * Dispose ends only the subscriptions; the items stay until the next Init returns them to the
 * pool.
 */
#include "ui/battle/UIBuffsPanel.h"

#include "framework/events/EventRouter.h"
#include "game/battle/events/AbilityEvents.h"
#include "game/combat/BuffProgress.h"
#include "game/combat/Player.h"
#include "game/combat/configs/AbilityData.h"
#include "game/combat/configs/BuffConfig.h"
#include "game/shared/Hierarchy.h"
#include "game/shared/Localization.h"

namespace UI {

using namespace Contexts::Game::GameEvents;
using Configs::Abilities::BuffFlags;

void UIBuffsPanel::Init(Contexts::Game::Controllers::PlayerType owner) {
    ownerType = owner;
    if (!itemsPool) itemsPool.emplace(itemTemplate, root);
    for (const auto& [progress, item] : items) Release(item);  // left over from the last battle
    // Release leaves the map alone, so the loop above can call it while iterating; the entries go
    // afterwards.
    items.clear();
    tooltip->Hide(true);
    auto& router = *Orvex::EventRouting::EventRouter::Singleton();
    router.Subscribe<BuffAddedEvent>(this, [this](const BuffAddedEvent& event) { Add(event.Progress); }, disposables);
    router.Subscribe<BuffStepsChangedEvent>(
        this,
        [this](const BuffStepsChangedEvent& event) {
            // Add keeps only the owner's buffs, so a buff of the other player isn't found here and
            // needs no check of its own.
            const auto item = items.find(event.Progress);
            if (item != items.end()) item->second->SetStepsCount(event.Progress->RemainingStepsCount());
        },
        disposables);
    router.Subscribe<BuffRemovedEvent>(
        this, [this](const BuffRemovedEvent& event) { Remove(event.Progress); }, disposables);
    DisablePlaceholders();
}

void UIBuffsPanel::DisablePlaceholders() const { GameUtils::DisableAllChildern(*root); }

void UIBuffsPanel::Add(const Progress& progress) {
    if (progress->Owner()->PlayerType() != ownerType) return;
    const auto& buff = *progress->Buff();
    const auto item = itemsPool->Get();
    item->Init(buff.Icon(), progress->RemainingStepsCount(), buff.Flags());
    // The handler keeps the progress object alive until Release clears it.
    item->OnClick().Subscribe(this, [this, progress, item] { Explain(progress, *item); });
    items[progress] = item;
    if (buff.HasFlag(BuffFlags::Buff)) item->GetGameObject().SetSiblingIndex(0);
    // A buff with both flags ends up last, because this move comes second. One with neither stays
    // where the pool put it.
    if (buff.HasFlag(BuffFlags::Debuff)) {
        item->GetGameObject().SetSiblingIndex(static_cast<int>(root->Children().size()) - 1);
    }
}

void UIBuffsPanel::Remove(const Progress& progress) {
    const auto found = items.find(progress);
    if (found == items.end()) return;
    Release(found->second);
    items.erase(found);
}

void UIBuffsPanel::Release(Engine::Ref<UIBuffItem> item) {
    // Without this, a reused item would still explain its former buff as well.
    item->OnClick().Clear();
    itemsPool->Release(item);
}

void UIBuffsPanel::Explain(const Progress& progress, const UIBuffItem& item) const {
    const auto& buff = *progress->Buff();
    const auto ability = buff.SourceAbility();
    // The numbers in the text depend on the might of whoever cast the buff, not of the player who
    // carries it.
    const float strength = progress->Multiplier() * progress->Caster()->EquipComponent()->MightMul();
    const auto arguments = buff.GetAllFormattedArgs(progress->Grade(), strength);
    tooltip->GetTransform().SetPosition(item.GetTransform().Position());
    tooltip->SetText(
        GameUtils::SafeGetLocalizedString(buff.BuffHint(), arguments),
        ability ? GameUtils::SafeGetLocalizedString(ability->TextTitle()) : "");
    tooltip->Show();
}

}  // namespace UI
