#pragma once

#include "engine/objects/Object.h"
#include "engine/objects/Ref.h"
#include "engine/values/OrderedMap.h"
#include "game/battle/PlayerType.h"
#include "game/battle/rules/StackInfo.h"

#include <map>
#include <set>
#include <string>
#include <vector>

namespace Configs::Abilities {
class DeckAbilityConfig;
}

namespace Contexts::Game {

/// A player's spells, and the chips that each has gathered in this turn.
class PlayerAbilities final : public Engine::Object {
public:
    /// Spells with their cards' grades.
    using Deck = Engine::OrderedMap<Engine::Ref<const Configs::Abilities::DeckAbilityConfig>, int>;

    PlayerAbilities(Controllers::PlayerType ownerType, Deck abilities, int activateChipsCount);

    const Deck& Abilities() const { return abilities; }
    /// So many chips make a spell ready; twice as many cast it twice as strongly.
    int ActivateChipsCount() const { return activateChipsCount; }
    const Engine::OrderedMap<std::string, int>& AbilitiesProgress() const { return abilitiesProgress; }

    /// Charges all spells of the layer's colour that are not locked.
    void Collect(const Controllers::LayerInfo& layerInfo);
    /// Also locked ones: what was ready before the lock is cast.
    std::vector<std::string> GetReadyAbilities() const;
    bool IsAbilityReady(const std::string& abilityId) const;
    /// How strongly it would be cast now; 0 while it isn't ready.
    int CalcAbilityMultiplier(const std::string& abilityId) const;
    /// Takes the charge of a ready spell.
    bool TryConsumeAbility(const std::string& abilityId, int& multiplier);
    void ClearProgress();

    // -1 for what is not in the deck.
    int GetGrade(Engine::Ref<const Configs::Abilities::DeckAbilityConfig> ability) const;
    int GetGrade(const std::string& abilityId) const;

    // A locked spell takes no charge until everybody who locked it, told apart by address, has let go.
    void LockAbility(const std::string& abilityId, const void* locker);
    void UnlockAbility(const std::string& abilityId, const void* locker);
    bool IsLocked(const std::string& abilityId) const;

private:
    Deck abilities;
    int activateChipsCount;
    Controllers::PlayerType ownerType;
    Engine::OrderedMap<std::string, int> abilitiesProgress;
    std::map<std::string, std::set<const void*>> abilityLockers;
};

}  // namespace Contexts::Game
