#include "framework/audio/MelodanePlayAudio.h"

#include "framework/audio/Melodane.h"

namespace Orvex::MelodaneSystem {

void MelodanePlayAudio::OnLateUpdate() { delayedInteractable = interactable && interactable->IsInteractable(); }

void MelodanePlayAudio::Play(Event happened) const {
    if (happened != event || (interactable && !delayedInteractable)) return;
    const auto melodane = Melodane::Singleton();
    if (melodane->IsInitialized()) melodane->Play(audioId);  // a loader screen has buttons before there are sounds
}

}  // namespace Orvex::MelodaneSystem
