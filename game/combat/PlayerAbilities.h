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

/// A player's spells, and the chips that each of them has collected this turn.
class PlayerAbilities final : public Engine::Object {
public:
    /// Spells, mapped to the grades of their cards.
    using Deck = Engine::OrderedMap<Engine::Ref<const Configs::Abilities::DeckAbilityConfig>, int>;

    PlayerAbilities(Controllers::PlayerType ownerType, Deck abilities, int activateChipsCount);

    const Deck& Abilities() const { return abilities; }
    /// The number of chips that charge a spell; twice as many make it twice as strong.
    int ActivateChipsCount() const { return activateChipsCount; }
    const Engine::OrderedMap<std::string, int>& AbilitiesProgress() const { return abilitiesProgress; }

    /// Charges all spells of the layer's colour that are not locked.
    void Collect(const Controllers::LayerInfo& layerInfo);
    /// Includes locked spells: one that was ready before it was locked is still cast.
    std::vector<std::string> GetReadyAbilities() const;
    bool IsAbilityReady(const std::string& abilityId) const;
    /// The strength with which the spell would be cast now; 0 if it isn't ready.
    int CalcAbilityMultiplier(const std::string& abilityId) const;
    /// Uses up a spell's charge and sets `multiplier` to its strength. Returns false if the spell isn't ready.
    bool TryConsumeAbility(const std::string& abilityId, int& multiplier);
    void ClearProgress();

    // Return -1 if the ability isn't in the deck.
    int GetGrade(Engine::Ref<const Configs::Abilities::DeckAbilityConfig> ability) const;
    int GetGrade(const std::string& abilityId) const;

    // A locked spell doesn't charge until every locker, identified by its address, has unlocked it.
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
