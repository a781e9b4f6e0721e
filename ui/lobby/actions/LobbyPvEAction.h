#pragma once

#include "framework/outline/StateAction.h"

namespace Contexts::Lobby::Actions {

/// The portals' tab: the portals and the tokens for them, or the gate that is closed until they open.
class LobbyPvEAction final : public Orvex::Outline::StateAction {
protected:
    void Enter() override;
    void Exit() override;
};

}  // namespace Contexts::Lobby::Actions
