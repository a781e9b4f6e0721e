#pragma once

#include "framework/outline/StateAction.h"

namespace Contexts::Lobby::Actions {

/// Opens the tab bar, then moves on to the portals' tab if the player was there last, otherwise to the arena's.
class LobbyInitAction final : public Orvex::Outline::StateAction {
    void Enter() override;
};

}  // namespace Contexts::Lobby::Actions
