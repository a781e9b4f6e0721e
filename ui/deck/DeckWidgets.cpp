#include "ui/deck/DeckWidgets.h"

namespace UI {

void UIStaffInfoCard::Setup(Engine::Ref<const Configs::Abilities::StaffAbilityConfig> ability) {
    if (!ability) return;
    abilytyId = ability->Id();
    iconImage->SetSprite(ability->Icon());
}

void UITooltipByClickActivator::OnClick(const Engine::PointerEvent&) {
    constexpr float Seconds = 2;
    tooltip->GetTransform().SetPosition(GetTransform().Position());
    tooltip->InstantHide();
    tooltip->Animate(Seconds);
}

}  // namespace UI
