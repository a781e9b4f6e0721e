#include "engine/canvas/Toggle.h"

#include <algorithm>

namespace Engine {

void Toggle::OnClick(const PointerEvent&) {
    if (IsActiveAndEnabled() && IsInteractable()) SetIsOn(!isOn);
}

void Toggle::OnEnabled() {
    Selectable::OnEnabled();
    if (group) {
        group->toggles.emplace_back(this);
        if (isOn) group->Choose(*this, false);
    }
    ShowMark();
}

void Toggle::OnDisabled() {
    Selectable::OnDisabled();
    if (group) std::erase(group->toggles, this);
}

void Toggle::Set(bool on, bool notify) {
    if (isOn == on) return;
    const bool isGrouped = group && IsActiveAndEnabled();
    if (!on && notify && isGrouped && !group->AllowsNone()) return;  // only choosing another toggle switches it off
    isOn = on;
    if (on && isGrouped) group->Choose(*this, notify);
    ShowMark();
    if (notify) valueChanged(on);
}

void Toggle::ShowMark() {
    if (mark) mark->SetActive(isOn);
}

Ref<Toggle> ToggleGroup::Chosen() const {
    const auto chosen = std::ranges::find_if(toggles, [](const auto& toggle) { return toggle && toggle->IsOn(); });
    return chosen != toggles.end() ? *chosen : Ref<Toggle>();
}

void ToggleGroup::Choose(Toggle& chosen, bool notify) {
    const auto others = toggles;  // a copy, as subscribers may enable or disable toggles
    for (const auto& toggle : others) {
        if (!toggle || toggle == &chosen || !toggle->isOn) continue;
        toggle->isOn = false;
        toggle->ShowMark();
        if (notify) toggle->valueChanged(false);
    }
}

}  // namespace Engine
