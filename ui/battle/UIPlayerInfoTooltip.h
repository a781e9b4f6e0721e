#pragma once

#include "game/battle/PlayerType.h"
#include "ui/kit/UITooltip.h"

namespace UI {

/// Shows a player's level, cups and might.
class UIPlayerInfoTooltip final : public UITooltip {
public:
    void Init(Contexts::Game::Controllers::PlayerType playerType);

private:
    Engine::Ref<Engine::Text> playerLevelLabel;
    Engine::Ref<Engine::Text> heroPowerLabel;
    Engine::Ref<Engine::GameObject> cups;
    Engine::Ref<Engine::Text> totalCupsLabel;

    BOOST_DESCRIBE_CLASS(
        UIPlayerInfoTooltip, (UITooltip), (), (), (playerLevelLabel, heroPowerLabel, cups, totalCupsLabel))
};

}  // namespace UI
