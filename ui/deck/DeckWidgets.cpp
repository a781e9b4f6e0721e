#include "ui/deck/DeckWidgets.h"

#include "game/shared/Localization.h"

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
    if (!text.IsEmpty()) tooltip->SetText(GameUtils::SafeGetLocalizedString(text));
    tooltip->Animate(Seconds);
}

}  // namespace UI
