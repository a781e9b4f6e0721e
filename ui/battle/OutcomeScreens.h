#pragma once

#include "engine/canvas/Image.h"
#include "engine/canvas/Text.h"

#include <glm/vec4.hpp>

namespace UI {

/// Base of the screens after a duel, with different looks for the winner and the loser.
class AOutcomeScreen : public Engine::Component {
protected:
    void ShowLogo(bool win) const;
    void ApplyOutcomeStyle(Engine::Image& back, Engine::Text& counter, bool won) const;

private:
    Engine::Ref<Engine::Sprite> winBack;
    Engine::Ref<Engine::Sprite> loseBack;
    glm::vec4 winDeltaColor{1};
    glm::vec4 loseDeltaColor{1};
    Engine::Ref<Engine::GameObject> winLogo;
    Engine::Ref<Engine::GameObject> loseLogo;

    BOOST_DESCRIBE_CLASS(
        AOutcomeScreen, (Engine::Component), (), (),
        (winBack, loseBack, winDeltaColor, loseDeltaColor, winLogo, loseLogo))
};

/// Shows both players side by side, as winner and loser.
class UIWinLoseScreen final : public AOutcomeScreen {
public:
    void ConfigureView(bool win) const;

private:
    Engine::Ref<Engine::Image> playerBack;
    Engine::Ref<Engine::Image> playerDeckBack;
    Engine::Ref<Engine::Text> playerCounter;
    Engine::Ref<Engine::Image> enemyBack;
    Engine::Ref<Engine::Image> enemyDeckBack;
    Engine::Ref<Engine::Text> enemyCounter;
    Engine::Ref<Engine::Sprite> winDeckBack;
    Engine::Ref<Engine::Sprite> loseDeckBack;

    BOOST_DESCRIBE_CLASS(
        UIWinLoseScreen, (AOutcomeScreen), (), (),
        (playerBack, playerDeckBack, playerCounter, enemyBack, enemyDeckBack, enemyCounter, winDeckBack, loseDeckBack))
};

/// Shows what the duel has brought.
class UIResultsScreen final : public AOutcomeScreen {
public:
    void ConfigureView(bool win) const;

private:
    Engine::Ref<Engine::Image> back;
    Engine::Ref<Engine::Image> panelBack;
    Engine::Ref<Engine::Text> playerCounter;
    Engine::Ref<Engine::Sprite> winPanelBack;
    Engine::Ref<Engine::Sprite> LosePanelBack;

    BOOST_DESCRIBE_CLASS(
        UIResultsScreen, (AOutcomeScreen), (), (), (back, panelBack, playerCounter, winPanelBack, LosePanelBack))
};

}  // namespace UI
