#pragma once

#include "ui/lobby/LobbyEvents.h"
#include "ui/lobby/actions/LobbyActions.h"

namespace Contexts::Lobby::Actions {

/// Shows a chest's contents and what can be done with it.
class LobbyShowChestOpenAction final : public LobbyRequestAction<LobbyEvents::ShowChestOpen> {
    void Answer(const LobbyEvents::ShowChestOpen& request) override;
};

/// Opens a chest: grants its contents and shows them.
class LobbyShowChestRewardAction final : public LobbyRequestAction<LobbyEvents::ShowChestReward> {
    void Answer(const LobbyEvents::ShowChestReward& request) override;
};

}  // namespace Contexts::Lobby::Actions
