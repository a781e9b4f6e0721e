/*
 * Loads the sound configuration and fills both maps in one pass over the buses, so they hold the
 * same ids.
 */
#include "framework/audio/ConfigCache.h"

#include "framework/assets/DataLoader.h"

#include <stdexcept>

namespace Orvex::MelodaneSystem {

Engine::Task<> ConfigCache::InitializeAsync() {
    melodaneConfig = co_await AssetManagement::DataLoader::Singleton()->LoadConfigAsync<MelodaneConfig>("Melodane");
    if (!melodaneConfig) throw std::runtime_error("\"MelodaneConfig\" not exists.");
    for (const auto& bus : melodaneConfig->AudioBuses()) {
        for (const auto& config : bus->Configs()) {
            // If bus A and then bus B list the same id, B's sound and B itself replace the earlier
            // pair.
            configs.insert_or_assign(config->AudioId(), config);
            busConfigs.insert_or_assign(config->AudioId(), bus);
        }
    }
}

}  // namespace Orvex::MelodaneSystem
