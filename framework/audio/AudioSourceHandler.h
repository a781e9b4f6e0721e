#pragma once

#include "engine/sound/AudioSource.h"
#include "engine/tasks/Task.h"

namespace Orvex::MelodaneSystem {

/// A handle on something that is being played. It clears up by itself when the sound has ended; disposing it ends the
/// sound, dropping it does not. An empty one does nothing.
class AudioSourceHandler {
public:
    AudioSourceHandler() = default;
    explicit AudioSourceHandler(Engine::Ref<Engine::AudioSource> source);

    Engine::Ref<Engine::AudioSource> Source() const { return source; }
    Engine::Task<> WaitWhilePlayingAsync() const;
    void Dispose() const;

    bool operator==(const AudioSourceHandler&) const = default;

private:
    Engine::Ref<Engine::AudioSource> source;
};

}  // namespace Orvex::MelodaneSystem
