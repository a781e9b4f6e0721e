/*
 * Switches a tab button between its plain and its selected look. Both changes happen in one step;
 * `instant` just silences the click sound.
 */
#include "ui/kit/UITabButton.h"

#include "engine/scene/GameObject.h"
#include "engine/scene/Transform.h"
#include "framework/audio/Melodane.h"

namespace UI {

void UITabButton::Select(bool instant) {
    // A repeated call is ignored, so the sound plays once per selection.
    if (isOn) return;
    if (!instant) Orvex::MelodaneSystem::Melodane::Singleton()->Play(clickSound);
    isOn = true;
    GetTransform().SetLocalScale(selectedScale);
    selector->SetActive(true);
}

void UITabButton::Deselect(bool) {
    if (!isOn) return;
    isOn = false;
    GetTransform().SetLocalScale(1);
    selector->SetActive(false);
}

void UITabButton::SetLocked(bool value) {
    isLocked = value;
    if (locked) locked->SetActive(value);
}

}  // namespace UI
