/*
 * Checks an id against the loaded assets: an empty id passes, as does one that a loaded
 * `AudioConfig` carries, and assets of other types are passed over.
 */
#include "framework/audio/AudioId.h"

#include "engine/assets/Assets.h"
#include "framework/audio/AudioConfig.h"

#include <algorithm>

namespace Orvex::MelodaneSystem {

std::string AudioId::FindProblem() const {
    const auto hasThisId = [this](const auto& asset) {
        const auto sound = asset.template As<AudioConfig>();
        return sound && sound->AudioId() == *this;
    };
    if (Id().empty() || std::ranges::any_of(Engine::Assets::AllLoaded(), hasThisId)) return "";
    return "there is no sound \"" + Id() + "\"";
}

}  // namespace Orvex::MelodaneSystem
