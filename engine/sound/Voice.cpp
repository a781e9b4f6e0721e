#include "engine/sound/Voice.h"

#include "engine/sound/AudioOutput.h"

#include <algorithm>
#include <cmath>
#include <utility>

namespace Engine {
namespace {

SoundSettings Clamped(SoundSettings settings) {
    constexpr float MinPitch = 0.01f;
    settings.volume = std::clamp(settings.volume, 0.0f, 1.0f);
    settings.pitch = std::max(settings.pitch, MinPitch);
    settings.pan = std::clamp(settings.pan, -1.0f, 1.0f);
    return settings;
}

}  // namespace

double PlaybackState::UnloopedPosition() const {
    return markedPosition + Time::Seconds(std::max(Elapsed() - delay, Time::Duration{})) * settings.pitch;
}

double PlaybackState::Position() const {
    return settings.loop ? std::fmod(UnloopedPosition(), file->Seconds())
                         : std::min(UnloopedPosition(), file->Seconds());
}

void PlaybackState::MarkPosition() {
    markedPosition = Position();
    delay = std::max(delay - Elapsed(), Time::Duration{});
    markedTime = Time::UnscaledNow();
}

void Voice::Play(std::shared_ptr<const SoundFile> file, const SoundSettings& settings, double delay) {
    Stop();
    if (!file) return;
    playback = std::make_shared<PlaybackState>(PlaybackState{
        .file = std::move(file),
        .settings = Clamped(settings),
        .markedTime = Time::UnscaledNow(),
        .delay = Time::FromMilliseconds(delay * 1000)});
    AudioOutput::Play(playback);
}

void Voice::Change(const SoundSettings& settings) {
    if (!playback || playback->IsOver()) return;
    playback->MarkPosition();
    playback->settings = Clamped(settings);
}

void Voice::Stop() {
    if (playback && (IsPlaying() || playback->paused)) playback->stopped = true;
    playback = nullptr;
}

void Voice::Pause() {
    if (!IsPlaying()) return;
    playback->MarkPosition();
    playback->paused = true;
}

void Voice::Resume() {
    if (!playback || !playback->paused) return;
    playback->markedTime = Time::UnscaledNow();
    playback->paused = false;
}

bool Voice::IsPlaying() const { return playback && !playback->paused && !playback->IsOver(); }

double Voice::Position() const { return playback ? playback->Position() : 0; }

}  // namespace Engine
