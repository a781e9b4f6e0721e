/*
 * Keeps three id maps that InitializeAsync fills from the abilities library; until it has
 * finished, lookups can't be relied on.
 */
#pragma once

#include "engine/values/OrderedMap.h"
#include "game/app/DataProvidersLocator.h"
#include "game/combat/configs/AbilityData.h"

#include <string>

namespace DataProviders {

/// The catalogue of all spells and staff abilities, by the ids of their cards.
class AbilitiesDataProvider final : public Engine::Object, public IDataProvider {
public:
    template <class T>
    using ById = Engine::OrderedMap<std::string, Engine::Ref<T>>;

    // Replaces the contents of the maps, so don't keep iterators into them across this call.
    Engine::Task<> InitializeAsync() override;

    const ById<Configs::Abilities::AbilityData>& AllAbilities() const { return allAbilities; }
    /// The spells.
    const ById<Configs::Abilities::DeckAbilityConfig>& DeskAbilities() const { return deskAbilities; }
    const ById<Configs::Abilities::StaffAbilityConfig>& StaffAbilities() const { return staffAbilities; }

private:
    ById<Configs::Abilities::AbilityData> allAbilities;
    // The typed maps spare callers a cast to reach what the base class lacks, such as
    // ActivateCondition here or StaffCondition below.
    ById<Configs::Abilities::DeckAbilityConfig> deskAbilities;
    ById<Configs::Abilities::StaffAbilityConfig> staffAbilities;
};

}  // namespace DataProviders
