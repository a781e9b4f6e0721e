#pragma once

#include "engine/tasks/Task.h"
#include "engine/values/OrderedMap.h"
#include "framework/audio/AudioConfig.h"

#include <vector>

namespace Orvex::MelodaneSystem {

/// Finds sounds and their buses by id. If an id occurs twice, the last one wins.
class ConfigCache final : public Engine::Object {
public:
    /// Throws if the configuration is missing.
    Engine::Task<> InitializeAsync();

    Engine::Ref<MelodaneConfig> Config() const { return melodaneConfig; }
    bool Contains(const AudioId& audioId) const { return configs.contains(audioId); }
    bool ContainsBus(const AudioId& audioId) const { return busConfigs.contains(audioId); }

    /// Null if there is none, or if it isn't a `T`.
    template <class T = AudioConfig>
    Engine::Ref<T> Get(const AudioId& audioId) const {
        const auto* found = configs.TryGet(audioId);
        return found ? found->template As<T>() : Engine::Ref<T>();
    }
    Engine::Ref<AudioBusConfig> GetBus(const AudioId& audioId) const {
        const auto* found = busConfigs.TryGet(audioId);
        return found ? *found : Engine::Ref<AudioBusConfig>();
    }
    template <class T = AudioConfig>
    std::vector<Engine::Ref<T>> GetAll() const {
        std::vector<Engine::Ref<T>> found;
        for (const auto& [id, config] : configs) {
            if (auto match = config.template As<T>()) found.push_back(match);
        }
        return found;
    }

private:
    Engine::Ref<MelodaneConfig> melodaneConfig;
    Engine::OrderedMap<AudioId, Engine::Ref<AudioConfig>> configs;
    Engine::OrderedMap<AudioId, Engine::Ref<AudioBusConfig>> busConfigs;
};

}  // namespace Orvex::MelodaneSystem
