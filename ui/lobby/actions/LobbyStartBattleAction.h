#pragma once

#include "engine/tasks/Task.h"
#include "ui/lobby/LobbyEvents.h"
#include "ui/lobby/actions/LobbyActions.h"

namespace Contexts::Lobby::Actions {

/// Leaves the lobby for a battle in the player's arena.
class LobbyStartBattleAction final : public LobbyRequestAction<LobbyEvents::StartBattle> {
    void Answer(const LobbyEvents::StartBattle& request) override;
    Engine::Task<> LoadBattle();
};

}  // namespace Contexts::Lobby::Actions
