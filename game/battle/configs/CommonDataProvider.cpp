/*
 * Loads the settings shared by all battles; InitializeAsync has to finish before any getter, as
 * they all read through `config`.
 */
#include "game/battle/configs/CommonDataProvider.h"

#include "framework/assets/DataLoader.h"

#include <algorithm>

namespace DataProviders {

Engine::Task<> CommonDataProvider::InitializeAsync() {
    config =
        co_await Orvex::AssetManagement::DataLoader::Singleton()->RequireConfigAsync<Configs::CommonData>("CommonData");
}

Engine::Ref<Engine::Sprite> CommonDataProvider::GetPortalsPhaseIcon(int phase) const {
    const auto& icons = config->PortalsPhasesIcons;
    if (icons.empty()) return {};
    // With 3 icons, phase -1 gives icon 0 and phase 5 icon 2.
    return icons[static_cast<std::size_t>(std::clamp(phase, 0, static_cast<int>(icons.size()) - 1))];
}

}  // namespace DataProviders
