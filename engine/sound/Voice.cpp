#include "engine/sound/Voice.h"

#include "engine/sound/AudioOutput.h"

#include <algorithm>
#include <cmath>
#include <utility>

namespace Engine {
namespace {

SoundSettings Possible(SoundSettings settings) {
    constexpr float Slowest = 0.01f;
    settings.volume = std::clamp(settings.volume, 0.0f, 1.0f);
    settings.pitch = std::max(settings.pitch, Slowest);
    settings.pan = std::clamp(settings.pan, -1.0f, 1.0f);
    return settings;
}

}  // namespace

double PlaybackState::Run() const {
    return place + Time::Seconds(std::max(Passed() - wait, Time::Duration{})) * settings.pitch;
}

double PlaybackState::Position() const {
    return settings.loop ? std::fmod(Run(), file->Seconds()) : std::min(Run(), file->Seconds());
}

void PlaybackState::MarkPlace() {
    place = Position();
    wait = std::max(wait - Passed(), Time::Duration{});
    since = Time::UnscaledNow();
}

void Voice::Play(std::shared_ptr<const SoundFile> file, const SoundSettings& settings, double delay) {
    Stop();
    if (!file) return;
    playing = std::make_shared<PlaybackState>(PlaybackState{
        .file = std::move(file),
        .settings = Possible(settings),
        .since = Time::UnscaledNow(),
        .wait = Time::FromMilliseconds(delay * 1000)});
    AudioOutput::Play(playing);
}

void Voice::Change(const SoundSettings& settings) {
    if (!playing || playing->IsOver()) return;
    playing->MarkPlace();
    playing->settings = Possible(settings);
}

void Voice::Stop() {
    if (playing && (IsPlaying() || playing->paused)) playing->stopped = true;
    playing = nullptr;
}

void Voice::Pause() {
    if (!IsPlaying()) return;
    playing->MarkPlace();
    playing->paused = true;
}

void Voice::Resume() {
    if (!playing || !playing->paused) return;
    playing->since = Time::UnscaledNow();
    playing->paused = false;
}

bool Voice::IsPlaying() const { return playing && !playing->paused && !playing->IsOver(); }

double Voice::Position() const { return playing ? playing->Position() : 0; }

}  // namespace Engine
