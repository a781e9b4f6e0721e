#include "framework/audio/MelodanePlayAudio.h"

#include "framework/audio/Melodane.h"

namespace Orvex::MelodaneSystem {

void MelodanePlayAudio::OnLateUpdate() { delayedInteractable = interactable && interactable->IsInteractable(); }

void MelodanePlayAudio::Play(Event happened) const {
    if (happened != event || (interactable && !delayedInteractable)) return;
    const auto melodane = Melodane::Singleton();
    if (melodane->IsInitialized()) melodane->Play(audioId);  // a loading screen has buttons before there is audio
}

}  // namespace Orvex::MelodaneSystem
