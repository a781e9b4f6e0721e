#pragma once

#include "engine/sound/AudioSource.h"
#include "engine/tasks/Task.h"

namespace Orvex::MelodaneSystem {

/// A handle to a playing sound. Disposing it stops the sound, dropping it does not; the source is destroyed when the
/// sound has ended. An empty handle does nothing.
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
