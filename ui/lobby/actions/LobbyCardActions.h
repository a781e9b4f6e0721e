#pragma once

#include "ui/lobby/LobbyEvents.h"
#include "ui/lobby/actions/LobbyActions.h"

namespace Contexts::Lobby::Actions {

/// Puts the chosen card to use: adds a spell to the deck, or equips an item.
class LobbyCardChosenAction final : public LobbyRequestAction<LobbyEvents::CardChosen> {
    void Answer(const LobbyEvents::CardChosen& request) override;
};

/// Opens the popup of the card that was tapped.
class LobbyShowSelectedCardAction final : public LobbyRequestAction<LobbyEvents::ShowSelectedCard> {
    void Answer(const LobbyEvents::ShowSelectedCard& request) override;
};

/// Opens the upgrade window for the card's kind. A locked card is shown with the values of its first grade.
class LobbyShowCardUpgradeAction final : public LobbyRequestAction<LobbyEvents::ShowCardUpgrade> {
    void Answer(const LobbyEvents::ShowCardUpgrade& request) override;
};

}  // namespace Contexts::Lobby::Actions
