#include "framework/audio/MelodanePlayAudio.h"

#include "framework/audio/Melodane.h"

namespace Orvex::MelodaneSystem {

void MelodanePlayAudio::OnLateUpdate() { delayedInteractable = interactable && interactable->IsInteractable(); }

void MelodanePlayAudio::Play(Event happened) const {
    if (happened != event || (interactable && !delayedInteractable)) return;
    Melodane::Singleton()->Play(audioId);
}

}  // namespace Orvex::MelodaneSystem
