#pragma once

#include "ui/lobby/LobbyEvents.h"
#include "ui/lobby/actions/LobbyActions.h"

namespace Contexts::Lobby::Actions {

/// The hero takes the chosen card: a spell or something to wear.
class LobbyCardChosenAction final : public LobbyRequestAction<LobbyEvents::CardChosen> {
    void Answer(const LobbyEvents::CardChosen& request) override;
};

}  // namespace Contexts::Lobby::Actions
