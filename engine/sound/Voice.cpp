#include "engine/sound/Voice.h"

#include "engine/sound/Loudspeakers.h"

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

void Voice::Play(std::shared_ptr<const SoundFile> file, const SoundSettings& settings, double delay) {
    Stop();
    if (!file) return;
    place = 0;
    wait = Time::FromMilliseconds(delay * 1000);
    playing = std::make_shared<Playing>(Playing{.file = std::move(file), .settings = Possible(settings)});
    Begin();
    Loudspeakers::Take(playing);
}

void Voice::Change(const SoundSettings& settings) {
    if (!playing) return;
    MarkPlace();
    playing->settings = Possible(settings);
}

void Voice::Stop() {
    if (playing && (IsPlaying() || playing->paused)) playing->stopped = true;
    playing = nullptr;
}

void Voice::Pause() {
    if (!IsPlaying()) return;
    MarkPlace();
    playing->paused = true;
}

void Voice::Resume() {
    if (!playing || !playing->paused) return;
    playing->paused = false;
    Begin();
}

bool Voice::IsPlaying() const {
    return playing && !playing->paused && (playing->settings.loop || Run() < playing->file->Seconds());
}

double Voice::Position() const {
    if (!playing) return 0;
    const double length = playing->file->Seconds();
    return playing->settings.loop ? std::fmod(Run(), length) : std::min(Run(), length);
}

void Voice::Begin() {
    since = Time::UnscaledNow();
    playing->start = since + wait;
}

void Voice::MarkPlace() {
    if (playing->paused) return;
    place = Position();
    wait = std::max(wait - Passed(), Time::Point{});
    since = Time::UnscaledNow();
}

Time::Point Voice::Passed() const { return playing->paused ? Time::Point{} : Time::UnscaledNow() - since; }

double Voice::Run() const {
    return place + Time::Seconds(std::max(Passed() - wait, Time::Point{})) * playing->settings.pitch;
}

}  // namespace Engine
