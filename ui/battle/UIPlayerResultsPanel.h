#pragma once

#include "engine/canvas/Image.h"
#include "engine/canvas/Text.h"
#include "game/battle/PlayerType.h"

namespace UI {

/// Shows a player after a duel, and the cups that it has brought or cost.
class UIPlayerResultsPanel final : public Engine::Component {
public:
    void Init(Contexts::Game::Controllers::PlayerType side, bool isWinner);

private:
    Engine::Ref<Engine::Image> avatar;
    Engine::Ref<Engine::Text> playerName;
    Engine::Ref<Engine::Text> playerLevelLabel;
    Engine::Ref<Engine::Text> totalCupsLabel;
    Engine::Ref<Engine::Text> deltaCupsLabel;
    Engine::Ref<Engine::Text> heroPowerLabel;

    BOOST_DESCRIBE_CLASS(
        UIPlayerResultsPanel, (Engine::Component), (), (),
        (avatar, playerName, playerLevelLabel, totalCupsLabel, deltaCupsLabel, heroPowerLabel))
};

}  // namespace UI
