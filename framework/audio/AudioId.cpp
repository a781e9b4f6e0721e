#include "framework/audio/AudioId.h"

#include "engine/assets/Assets.h"
#include "framework/audio/AudioConfig.h"

#include <algorithm>

namespace Orvex::MelodaneSystem {

std::string AudioId::FindProblem() const {
    const auto isThis = [this](const auto& asset) {
        const auto sound = asset.template As<AudioConfig>();
        return sound && sound->AudioId() == *this;
    };
    if (Id().empty() || std::ranges::any_of(Engine::Assets::AllLoaded(), isThis)) return "";
    return "there is no sound \"" + Id() + "\"";
}

}  // namespace Orvex::MelodaneSystem
