#pragma once

#include "framework/outline/StateAction.h"

namespace Contexts::Lobby::Actions {

/// The portals' tab: the portals and their token counter, or a closed gate until the feature is enabled.
class LobbyPvEAction final : public Orvex::Outline::StateAction {
protected:
    void Enter() override;
    void Exit() override;
};

}  // namespace Contexts::Lobby::Actions
