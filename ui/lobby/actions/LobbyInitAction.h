#pragma once

#include "framework/outline/StateAction.h"

namespace Contexts::Lobby::Actions {

/// Brings the bar of tabs and goes on to the tab where the player was: portals or arena.
class LobbyInitAction final : public Orvex::Outline::StateAction {
    void Enter() override;
};

}  // namespace Contexts::Lobby::Actions
