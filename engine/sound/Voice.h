#pragma once

#include "engine/frame/Time.h"
#include "engine/objects/Ref.h"
#include "engine/sound/AudioMixer.h"
#include "engine/sound/SoundFile.h"

#include <memory>

namespace Engine {

/// How a sound is played; all of it may change meanwhile.
struct SoundSettings {
    float volume = 1;
    float pitch = 1;  // 2 is twice as fast and an octave higher
    float pan = 0;    // from -1, left, to 1, right
    bool loop = false;
    Ref<AudioMixerGroup> group;
};

/// A sound being played, with its own clock. Its voice changes it; the loudspeakers look at it once a frame.
struct Playing {
    std::shared_ptr<const SoundFile> file;
    SoundSettings settings;
    bool paused = false;
    bool stopped = false;
    // At `since` it was at `place`, with so long to wait before it goes on.
    Time::Point since{}, wait{};
    double place = 0;

    bool Waits() const { return paused || Time::UnscaledNow() < since + wait; }
    bool IsOver() const { return !settings.loop && Run() >= file->Seconds(); }
    /// Where in the sound it is, in seconds.
    double Position() const;
    /// Counts anew from here, so that what changes now leaves the past as it was.
    void MarkPlace();

private:
    Time::Point Passed() const { return paused ? Time::Point{} : Time::UnscaledNow() - since; }
    /// How much of the sound has been played, all rounds of a loop together.
    double Run() const;
};

/// Plays one sound at a time. When it ends is a matter of the frames' clock, not of the loudspeakers: all goes its way
/// without them. The game's time scale does not stretch sounds.
class Voice {
public:
    Voice() = default;
    Voice(const Voice&) = delete;
    Voice& operator=(const Voice&) = delete;
    ~Voice() { Stop(); }

    /// From the beginning, after so many seconds. What was playing stops.
    void Play(std::shared_ptr<const SoundFile> file, const SoundSettings& settings, double delay = 0);
    void Change(const SoundSettings& settings);
    void Stop();
    void Pause();
    void Resume();
    /// Also while it waits for its delayed start; not while it is paused.
    bool IsPlaying() const;
    /// Where in the sound it is, in seconds.
    double Position() const;

private:
    std::shared_ptr<Playing> playing;  // the loudspeakers let it ring out by themselves
};

}  // namespace Engine
