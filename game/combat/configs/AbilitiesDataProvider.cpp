/*
 * Loads the abilities library and indexes its three lists by card id.
 */
#include "game/combat/configs/AbilitiesDataProvider.h"

#include "framework/assets/DataLoader.h"
#include "game/combat/configs/AbilitiesLibrary.h"
#include "game/shared/Lists.h"

namespace DataProviders {

using Configs::Abilities::AbilityData;

Engine::Task<> AbilitiesDataProvider::InitializeAsync() {
    // Cleared before the wait, so this map is empty while the library loads.
    allAbilities.clear();
    const auto library =
        co_await Orvex::AssetManagement::DataLoader::Singleton()->RequireConfigAsync<Configs::AbilitiesLibrary>(
            "AbilitiesLibrary");
    // Generic, because the three lists hold references to different types that share Id().
    const auto id = [](const auto& ability) { return ability->Id(); };
    allAbilities = GameUtils::ToDict(library->AllAbilities(), id);
    deskAbilities = GameUtils::ToDict(library->DeckAbilities(), id);
    staffAbilities = GameUtils::ToDict(library->StaffAbilities(), id);
}

}  // namespace DataProviders
