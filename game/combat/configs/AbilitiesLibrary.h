/*
 * Holds the ability lists as plain asset data, which AbilitiesDataProvider turns into maps by id.
 */
#pragma once

#include "engine/assets/Asset.h"
#include "game/combat/configs/AbilityData.h"

#include <vector>

#include <boost/describe/class.hpp>

namespace Configs {

/// The catalogue of all spells and staff abilities.
class AbilitiesLibrary final : public Engine::Asset {
public:
    const std::vector<Engine::Ref<Abilities::AbilityData>>& AllAbilities() const { return abilities; }
    const std::vector<Engine::Ref<Abilities::DeckAbilityConfig>>& DeckAbilities() const { return deckAbilities; }
    const std::vector<Engine::Ref<Abilities::StaffAbilityConfig>>& StaffAbilities() const { return staffAbilities; }

private:
    // None of the lists is derived from another. A spell must be entered here and in deckAbilities
    // to be found through both.
    std::vector<Engine::Ref<Abilities::AbilityData>> abilities;
    std::vector<Engine::Ref<Abilities::DeckAbilityConfig>> deckAbilities;
    std::vector<Engine::Ref<Abilities::StaffAbilityConfig>> staffAbilities;

    // Makes the private lists visible to reflection under these names; a new list must be added
    // here too.
    BOOST_DESCRIBE_CLASS(AbilitiesLibrary, (Engine::Asset), (), (), (abilities, deckAbilities, staffAbilities))
};

}  // namespace Configs
