#pragma once

#include "framework/core/CompositeDisposable.h"
#include "framework/core/IDisposable.h"
#include "game/app/IController.h"
#include "game/meta/DeckPersistentData.h"

#include <string>
#include <vector>

namespace Configs::Abilities {
class DeckAbilityConfig;
}
namespace DataProviders {
class AbilitiesDataProvider;
class ChipsDataProvider;
}  // namespace DataProviders

namespace LobbyEvents {
struct CardGradeChanged;
}

namespace Contexts::Kernel::Controllers {

class CardsController;

/// The spells that the player takes into battle: one for each colour of chips. Chips of that colour charge it.
class DeckController final : public Engine::Object,
                             public ::Controllers::IController,
                             public ::Controllers::IStartableController,
                             public Orvex::IDisposable {
public:
    using Spell = Engine::Ref<const Configs::Abilities::DeckAbilityConfig>;

    Engine::Task<> InitializeAsync() override;
    /// Logs a warning for each spell or staff whose number of grades differs from its card's.
    void Start() override;
    void Dispose() override { disposables.Dispose(); }

    /// Every spell of the game.
    std::vector<Spell> GetAllActiveAbilities() const;
    /// Returns null if the id isn't a spell's.
    Spell TryGetAbilityData(const std::string& abilityId) const;
    /// Returns the ids of the chips that are used in battles.
    std::vector<std::string> GetActiveChipIds() const;

    /// Spell ids by chip id. An empty id means that the player has removed the spell.
    const Engine::OrderedMap<std::string, std::string>& GetCurrentDeck() const { return persistentData->Deck(); }
    bool IsEmptySlot(const std::string& chipId) const;
    /// Returns the unlocked spells of the deck, each with its card's grade.
    Engine::OrderedMap<Spell, int> GetCurrentAbilities() const;
    /// Puts the spell into the deck, in place of the one of the same colour.
    void AddCurrentAbility(Spell spell);
    void DelCurrentAbility(Spell spell);

private:
    void OnCardGradeChanged(const LobbyEvents::CardGradeChanged& event);

    Engine::Ref<CardsController> cardsController;
    Engine::Ref<DataProviders::AbilitiesDataProvider> abilitiesDataProvider;
    Engine::Ref<DataProviders::ChipsDataProvider> chipsDataProvider;
    Engine::Ref<Persistent::DeckPersistentDataProvider> persistentData;
    Orvex::Core::CompositeDisposable disposables;
};

}  // namespace Contexts::Kernel::Controllers
