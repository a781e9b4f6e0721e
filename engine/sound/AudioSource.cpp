#include "engine/sound/AudioSource.h"

namespace Engine {

void AudioSource::Play(double delay) {
    if (!IsActiveAndEnabled()) return;
    voice.Play(clip ? clip->File() : nullptr, Settings(), delay);
}

void AudioSource::OnEnabled() {
    if (playsWhenEnabled) Play();
}

}  // namespace Engine
