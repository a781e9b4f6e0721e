#include "ui/battle/UIAbilitiesPanel.h"

#include "engine/drawing/Camera.h"
#include "framework/events/EventRouter.h"
#include "framework/identity/IdentityExtensions.h"
#include "game/app/DataProvidersLocator.h"
#include "game/battle/events/AbilityEvents.h"
#include "game/battle/events/TurnEvents.h"
#include "game/combat/Player.h"
#include "game/combat/configs/AbilitiesDataProvider.h"

namespace UI {

using namespace Contexts::Game::GameEvents;
using Contexts::Game::Controllers::PlayerType;
using Orvex::EventRouting::EventRouter;

void UIAbilitiesPanel::Init(Engine::Ref<Contexts::Game::Player> player) {
    owner = player;
    Subscribe();
    ClearAbilities();
    LoadAbilities();
    if (staffIcon) staffIcon->Init(owner->PlayerType(), owner->StaffComponent()->Ability());
}

void UIAbilitiesPanel::Dispose() {
    disposables.Dispose();
    ClearAbilities();
}

void UIAbilitiesPanel::Subscribe() {
    disposables.Dispose();
    auto& router = *EventRouter::Singleton();
    const auto subscribe = [&]<class Event>(void (*handle)(UIAbilitiesPanel&, const Event&)) {
        router.Subscribe<Event>(this, handle, disposables);
    };

    // Spells.
    subscribe(+[](UIAbilitiesPanel& panel, const AbilityChipsCollectedEvent& event) {
        if (const auto item = panel.FindItem(event.OwnerType, event.AbilityId)) item->SetMultiplier(event.Multiplier);
    });
    subscribe(+[](UIAbilitiesPanel& panel, const AbilityLockChangedEvent& event) {
        if (const auto item = panel.FindItem(event.OwnerType, event.AbilityId)) item->SetLocked(event.Locked);
    });
    subscribe(+[](UIAbilitiesPanel& panel, const AbilityConsumedEvent& event) {
        if (const auto item = panel.FindItem(event.OwnerType, event.AbilityId)) item->AnimateAbilityCast();
    });
    subscribe(+[](UIAbilitiesPanel& panel, const AbilitiesProccessingCompletedEvent&) { panel.ResetPoints(); });

    // The staff.
    if (!staffIcon) return;
    subscribe(+[](UIAbilitiesPanel& panel, const TurnStartedEvent& event) {
        if (!panel.IsOwner(event.CurrentTurn)) return;
        panel.ResetPoints();
        if (panel.owner->StaffComponent()->IsStaffReady()) panel.staffIcon->StartActiveAnimation();
    });
    subscribe(+[](UIAbilitiesPanel& panel, const TurnEndedEvent& event) {
        if (!panel.IsOwner(event.CurrentTurn)) return;
        if (panel.owner->StaffComponent()->IsStaffReady()) panel.staffIcon->StopActiveAnimation();
    });
    subscribe(+[](UIAbilitiesPanel& panel, const StaffProgressChangedEvent& event) {
        if (panel.IsOwner(event.OwnerType)) panel.staffIcon->AnimateFill(event.VisualProgress);
    });
    subscribe(+[](UIAbilitiesPanel& panel, const StaffConsumedEvent& event) {
        if (!panel.IsOwner(event.OwnerType)) return;
        panel.staffIcon->AnimateFill(0);
        panel.staffIcon->StopActiveAnimation();
    });
}

void UIAbilitiesPanel::ClearAbilities() {
    for (const auto& [chipId, item] : slots) {
        item->GetGameObject().SetActive(false);
        item->OnClick.Clear();
    }
    items.clear();
}

void UIAbilitiesPanel::LoadAbilities() {
    for (const auto& [ability, grade] : owner->AbilitiesComponent()->Abilities()) {
        const auto slot = slots.find(ability->ActivateCondition().ChipId());
        if (slot == slots.end()) continue;
        const auto& item = slot->second;
        item->GetGameObject().SetActive(true);
        item->Init(*ability, grade);
        item->OnClick.Subscribe(this, [this](UIAbilityItem& clicked) { RequestInfo(clicked); });
        items[ability->Id()] = item;
    }
}

Engine::Ref<UIAbilityItem> UIAbilitiesPanel::FindItem(PlayerType side, const std::string& abilityId) const {
    const auto found = IsOwner(side) ? items.find(abilityId) : items.end();
    return found == items.end() ? nullptr : found->second;
}

bool UIAbilitiesPanel::IsOwner(PlayerType side) const { return owner && owner->PlayerType() == side; }

void UIAbilitiesPanel::ResetPoints() const {
    for (const auto& [chipId, item] : slots) item->ResetPoints();
}

void UIAbilitiesPanel::RequestInfo(const UIAbilityItem& item) const {
    const int grade = owner->AbilitiesComponent()->GetGrade(item.AbilityId());
    EventRouter::Singleton()->Publish(
        ShowAbilityInfoEvent{item.AbilityId(), grade, owner->EquipComponent()->MightMul(), owner->PlayerType()});
}

glm::vec3 UIAbilitiesPanel::IconPositionByID(std::string_view chipId) const {
    using namespace Orvex::IdentityManagement;
    constexpr float Depth = 15;
    const auto& abilities = ::DataProviders::Get<::DataProviders::AbilitiesDataProvider>()->DeskAbilities();
    for (const auto& [abilityId, item] : items) {
        const auto ability = abilities.find(abilityId);
        if (ability == abilities.end() || ability->second->ActivateCondition().ChipId() != chipId) continue;
        const auto uiCamera = GetIdentity<Engine::Camera>(*IdentityManager::Singleton(), "UI", "UICamera", 0);
        const auto viewportPoint = uiCamera->WorldToViewportPoint(item->GetTransform().Position());
        return Engine::Camera::Main()->ViewportToWorldPoint(viewportPoint, Depth);
    }
    return {};
}

}  // namespace UI
