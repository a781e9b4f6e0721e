#pragma once

#include "engine/frame/Time.h"
#include "engine/objects/Ref.h"
#include "engine/sound/AudioMixer.h"
#include "engine/sound/SoundFile.h"

#include <memory>

namespace Engine {

/// How a sound is played. Everything may change during playback.
struct SoundSettings {
    float volume = 1;
    float pitch = 1;  // 2 is twice as fast and an octave higher
    float pan = 0;    // from -1 (left) to 1 (right)
    bool loop = false;
    Ref<AudioMixerGroup> group;
};

/// The playback state of one sound, timed by the frame clock. `Voice` changes it; `AudioOutput` reads it once a frame.
struct PlaybackState {
    std::shared_ptr<const SoundFile> file;
    SoundSettings settings;
    bool paused = false;
    bool stopped = false;
    // At `markedTime`, playback was at `markedPosition` (in seconds) and had to wait for `delay` before going on.
    Time::Duration markedTime{}, delay{};
    double markedPosition = 0;

    bool IsWaiting() const { return paused || Time::UnscaledNow() < markedTime + delay; }
    bool IsOver() const { return !settings.loop && UnloopedPosition() >= file->Seconds(); }
    /// Playback position in the sound, in seconds.
    double Position() const;
    /// Measures time from the current position on, so that a change of settings doesn't affect what was already played.
    void MarkPosition();

private:
    Time::Duration Elapsed() const { return paused ? Time::Duration{} : Time::UnscaledNow() - markedTime; }
    /// Like `Position`, but doesn't return to 0 when the sound loops.
    double UnloopedPosition() const;
};

/// Plays one sound at a time. The frame clock decides when a sound ends, not the audio device, so the game runs the
/// same without one. The game's time scale doesn't affect sounds.
class Voice {
public:
    Voice() = default;
    Voice(const Voice&) = delete;
    Voice& operator=(const Voice&) = delete;
    ~Voice() { Stop(); }

    /// Starts a sound from its beginning after `delay` seconds. What was playing stops.
    void Play(std::shared_ptr<const SoundFile> file, const SoundSettings& settings, double delay = 0);
    void Change(const SoundSettings& settings);
    void Stop();
    void Pause();
    void Resume();
    /// True during the delay before the start as well, but not while paused.
    bool IsPlaying() const;
    /// Playback position in the sound, in seconds.
    double Position() const;

private:
    std::shared_ptr<PlaybackState>
        playback;  // shared with `AudioOutput`, which also finishes sounds that are dropped here
};

}  // namespace Engine
