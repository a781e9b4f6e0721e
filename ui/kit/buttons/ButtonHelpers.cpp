/*
 * Passes a button's interactable state on to one target, as a colour, material, text or particle
 * effect. The base class connects to the watcher, and the subclasses implement `Apply`, which does
 * nothing if the target is unset.
 */
#include "ui/kit/buttons/ButtonHelpers.h"

#include "game/shared/Localization.h"
#include "ui/kit/buttons/UIInteractableWatcher.h"

namespace UI::ButtonHelpers {

void UIButtonHelper::OnEnabled() {
    const auto watcher = GetComponent<UIInteractableWatcher>();
    subscription = watcher->InteractableChanged.Subscribe(this, [this](bool isInteractable) { Apply(isInteractable); });
    // After its first late update the watcher signals just changes, so a helper enabled later
    // needs this call to catch up. Before that update the value may be provisional, and the first
    // signal settles it.
    Apply(watcher->IsInteractable());
}

void UIButtonFontColorChanger::Apply(bool isInteractable) {
    if (target) target->SetColor(isInteractable ? intaractableColor : nonIntaractableColor);
}

void UIButtonFontMaterialChanger::Apply(bool isInteractable) {
    if (target) target->SetLook(isInteractable ? intaractableMaterial : nonIntaractableMaterial);
}

void UIButtonGraphicColorChanger::Apply(bool isInteractable) {
    if (target) target->SetColor(isInteractable ? intaractableColor : nonIntaractableColor);
}

void UIButtonMaterialChanger::Apply(bool isInteractable) {
    if (target) target->SetMaterial(isInteractable ? intaractableMaterial : nonIntaractableMaterial);
}

void UIButtonParticlesStarter::Apply(bool isInteractable) {
    if (!target) return;
    if (isInteractable) {
        target->Play();
    } else {
        target->Stop();
    }
}

void UIButtonTextChanger::Apply(bool isInteractable) {
    if (!target) return;
    target->SetText(GameUtils::SafeGetLocalizedString(isInteractable ? intaractableText : nonIntaractableText));
}

}  // namespace UI::ButtonHelpers
