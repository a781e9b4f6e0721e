#pragma once

#include "engine/scene/Component.h"
#include "engine/sound/AudioClip.h"
#include "engine/sound/Voice.h"

#include <type_traits>

#include <boost/describe.hpp>

namespace Engine {

/// Plays a clip. Stops when the component or its object is switched off.
class AudioSource : public Component {
public:
    /// Starts the clip from its beginning after `delay` seconds. What was playing stops, even if there is no clip.
    void Play(double delay = 0);
    void Stop() { voice.Stop(); }
    void Pause() { voice.Pause(); }
    void Resume() { voice.Resume(); }
    /// True from `Play` to the clip's end, including the delay, even without an audio device. False while paused.
    bool IsPlaying() const { return voice.IsPlaying(); }
    /// Playback position in the clip, in seconds.
    double Position() const { return voice.Position(); }

    Ref<AudioClip> Clip() const { return clip; }
    void SetClip(Ref<AudioClip> value) { clip = value; }

    // The following settings also affect the sound that is playing.
    float Volume() const { return volume; }
    void SetVolume(float value) { Set(volume, value); }
    /// 2 plays twice as fast, an octave higher.
    float Pitch() const { return pitch; }
    void SetPitch(float value) { Set(pitch, value); }
    /// From -1 (left) to 1 (right).
    float Pan() const { return pan; }
    void SetPan(float value) { Set(pan, value); }
    bool IsLoop() const { return loop; }
    void SetLoop(bool value) { Set(loop, value); }
    Ref<AudioMixerGroup> Group() const { return group; }
    void SetGroup(Ref<AudioMixerGroup> value) { Set(group, value); }

protected:
    void OnEnabled() override;
    void OnDisabled() override { voice.Stop(); }

private:
    template <class T>
    void Set(T& field, std::type_identity_t<T> value) {
        field = value;
        voice.Change(Settings());
    }
    SoundSettings Settings() const { return {volume, pitch, pan, loop, group}; }

    OptionalRef<AudioClip> clip;
    OptionalRef<AudioMixerGroup> group;
    float volume = 1;
    float pitch = 1;
    float pan = 0;
    bool loop = false;
    bool playsWhenEnabled = false;

    Voice voice;

    BOOST_DESCRIBE_CLASS(AudioSource, (Component), (), (), (clip, group, volume, pitch, pan, loop, playsWhenEnabled))
};

}  // namespace Engine
