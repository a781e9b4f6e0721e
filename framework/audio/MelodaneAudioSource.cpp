/*
 * Turns a sound's configuration into a playing source. Each call to `PlayAudio` creates a new
 * child object with its own source, so sounds can overlap, and returns a handle that destroys the
 * source once it has ended. The parent object is kept across scene unloads, and its children with
 * it.
 */
#include "framework/audio/MelodaneAudioSource.h"

#include "engine/scene/Scene.h"
#include "engine/values/Random.h"
#include "framework/core/Trace.h"

namespace Orvex::MelodaneSystem {
namespace {

/// Picks the sound itself or one of its variants, all with equal probability.
const IAudioConfigData& PickVariant(const AudioConfig& config) {
    const auto& variants = config.Variants();
    // The upper bound is exclusive: with two variants the index is 0, 1 or 2, meaning the sound
    // itself, `variants[0]` or `variants[1]`.
    const int index = Engine::Random::Shared().Range(0, static_cast<int>(variants.size()) + 1);
    if (index == 0) return config;
    return *variants[static_cast<std::size_t>(index) - 1];
}

}  // namespace

Engine::Ref<MelodaneAudioSource> MelodaneAudioSource::FindSingleton() {
    const auto host = Engine::GameObject::Create("~MelodaneAudioSource");
    Engine::Scenes::KeepAfterUnload(host);
    return host->AddComponent<MelodaneAudioSource>();
}

AudioSourceHandler MelodaneAudioSource::PlayAudio(
    const AudioConfig& config, const AudioBusConfig& busConfig, float delay, bool loop) {
    const auto source = CreateAudioSource(config, busConfig, loop);
    // Must come before the handle is made, whose constructor starts waiting for the playback to
    // end.
    source->Play(delay);
    return AudioSourceHandler(source);
}

Engine::Ref<Engine::AudioSource> MelodaneAudioSource::CreateAudioSource(
    const AudioConfig& config, const AudioBusConfig& busConfig, bool loop) {
    const auto source =
        Engine::GameObject::Create(config.AudioId().Id(), &GetGameObject())->AddComponent<Engine::AudioSource>();
    source->SetLoop(loop);
    source->SetGroup(busConfig.MixerGroup());

    // These defaults, pitch 1 and pan 0, stay in force if there are no variants or the chosen one
    // has no settings.
    AudioSourceSettings settings;
    auto clip = config.Clip();
    if (!config.Variants().empty()) {
        const auto& variant = PickVariant(config);
        clip = variant.Clip();
        settings = variant.Settings().GetValueOrDefault(settings);
    }
    if (!clip) {
        Core::Logging::Trace::Warning<MelodaneAudioSource>("AudioClip in '" + config.Name() + "' is null.");
    }
    source->SetClip(clip);
    source->SetVolume(config.Volume());
    source->SetPitch(settings.Pitch);
    source->SetPan(settings.StereoPan);
    return source;
}

}  // namespace Orvex::MelodaneSystem
