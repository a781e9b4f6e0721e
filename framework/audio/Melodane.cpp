/*
 * Joins the sound configuration, the mixer and the player's saved parameters. Initialisation loads
 * the configuration, then the saved data, and writes the saved values into the mixer. Afterwards
 * `Play` looks up a sound and its bus by id and hands both to `MelodaneAudioSource`. Parameter
 * changes go to the mixer and the saved data together, so that a restart can reapply them.
 */
#include "framework/audio/Melodane.h"

#include "engine/values/Format.h"
#include "framework/audio/MelodaneAudioSource.h"
#include "framework/core/Trace.h"
#include "framework/persistence/PersistentDataManager.h"

#include <stdexcept>
#include <vector>

namespace Orvex::MelodaneSystem {
namespace {

namespace Trace = Core::Logging::Trace;

// Call this only once the configuration is loaded, because the mixer is used without a null check.
bool HasParameter(const std::string& parameterName) {
    if (Melodane::AudioMixer()->Parameter(parameterName)) return true;
    Trace::Fatal<Melodane>("Exposed parameter does not exist: '" + parameterName + "'.");
    return false;
}

}  // namespace

Engine::Task<> Melodane::InitializeAsync() {
    return Initialize("Melodane", [this] { return LoadAsync(); });
}

const ConfigCache& Melodane::Configs() const {
    if (!configCache) ThrowAnExceptionIfNotInitialized(*this);
    return *configCache;
}

Engine::Task<> Melodane::LoadAsync() {
    configCache = Engine::Make<ConfigCache>();
    co_await configCache->InitializeAsync();
    // `AudioMixer` depends on the configuration alone, so it already works here, before
    // initialisation has ended.
    if (!AudioMixer()) throw std::runtime_error("Melodane: AudioMixer is null.");
    co_await PersistentData::LoadOrResetAsync(provider);
    ApplySavedParameters();
}

void Melodane::ApplySavedParameters() {
    // Names the mixer rejects are collected first, because clearing one erases it from the map
    // that this loop is walking.
    std::vector<std::string> unknown;
    for (const auto& [name, value] : provider->GetExposedParameters()) {
        if (!AudioMixer()->SetParameter(name, value)) unknown.push_back(name);
    }
    for (const auto& name : unknown) provider->ClearExposedParameter(name);
}

Engine::Ref<Engine::AudioMixer> Melodane::AudioMixer() {
    const auto melodane = IsSingletonCreated() ? Singleton() : nullptr;
    if (!melodane || !melodane->configCache || !melodane->Configs().Config()) return {};
    return melodane->Configs().Config()->AudioMixer();
}

AudioSourceHandler Melodane::Play(const AudioId& audioId, float delay, bool loop) {
    const auto config = GetAudioConfig(audioId);
    const auto bus = GetAudioBusConfig(audioId);
    if (config && bus) {
        // Null at shutdown, when tweens that are cut short still trigger their sounds.
        const auto player = MelodaneAudioSource::Singleton();
        return player ? player->PlayAudio(*config, *bus, delay, loop) : AudioSourceHandler();
    }
    // An empty id stands for no sound and stays silent, while an unknown "Sounds/Click" is logged.
    if (!audioId.Id().empty() && !config) {
        Trace::Fatal<Melodane>(Engine::Format("{0} with id '{1}' is not exists.", "AudioConfig", audioId.Id()));
    }
    return {};
}

void Melodane::SetExposedParameter(const std::string& parameterName, float value) {
    // Checked first, so that a name the mixer lacks is neither set nor saved.
    if (!HasParameter(parameterName)) return;
    AudioMixer()->SetParameter(parameterName, value);
    provider->SetExposedParameter(parameterName, value);
}

std::optional<float> Melodane::TryGetExposedParameter(const std::string& parameterName) const {
    if (!AudioMixer()->Parameter(parameterName)) return {};
    return provider->TryGetExposedParameter(parameterName);
}

void Melodane::ClearExposedParameter(const std::string& parameterName) {
    if (!HasParameter(parameterName)) return;
    AudioMixer()->ClearParameter(parameterName);
    provider->ClearExposedParameter(parameterName);
}

}  // namespace Orvex::MelodaneSystem
