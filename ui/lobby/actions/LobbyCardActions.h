#pragma once

#include "ui/lobby/LobbyEvents.h"
#include "ui/lobby/actions/LobbyActions.h"

namespace Contexts::Lobby::Actions {

/// The hero takes the chosen card: a spell or something to wear.
class LobbyCardChosenAction final : public LobbyRequestAction<LobbyEvents::CardChosen> {
    void Answer(const LobbyEvents::CardChosen& request) override;
};

/// Opens the popup of a card that was tapped.
class LobbyShowSelectedCardAction final : public LobbyRequestAction<LobbyEvents::ShowSelectedCard> {
    void Answer(const LobbyEvents::ShowSelectedCard& request) override;
};

/// Opens the window for the card's kind. A card that isn't unlocked shows what it would bring.
class LobbyShowCardUpgradeAction final : public LobbyRequestAction<LobbyEvents::ShowCardUpgrade> {
    void Answer(const LobbyEvents::ShowCardUpgrade& request) override;
};

}  // namespace Contexts::Lobby::Actions
