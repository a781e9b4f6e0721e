/*
 * Applies the toggle's current state on enabling, as it may have changed while unsubscribed, then
 * follows it until disabled.
 */
#include "ui/kit/UIToggleGoActivator.h"

namespace UI {

void UIToggleGoActivator::OnEnabled() {
    const auto toggle = GetComponent<Engine::Toggle>();
    Apply(toggle->IsOn());
    subscription = toggle->ValueChanged().Subscribe(this, [this](bool isOn) { Apply(isOn); });
}

void UIToggleGoActivator::Apply(bool isOn) {
    if (on) on->SetActive(isOn);
    if (off) off->SetActive(!isOn);
}

}  // namespace UI
