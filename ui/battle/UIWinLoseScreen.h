#pragma once

#include "engine/canvas/Image.h"
#include "engine/canvas/Text.h"

#include <glm/vec4.hpp>

namespace UI {

/// The looks of the screen that tells who has won: one side shines, the other doesn't.
class UIWinLoseScreen final : public Engine::Component {
public:
    void ConfigureView(bool win);

private:
    Engine::Ref<Engine::Image> playerBack;
    Engine::Ref<Engine::Image> playerDeckBack;
    Engine::Ref<Engine::Text> playerCounter;
    Engine::Ref<Engine::Image> enemyBack;
    Engine::Ref<Engine::Image> enemyDeckBack;
    Engine::Ref<Engine::Text> enemyCounter;
    Engine::Ref<Engine::Sprite> winBack;
    Engine::Ref<Engine::Sprite> loseBack;
    Engine::Ref<Engine::Sprite> winDeckBack;
    Engine::Ref<Engine::Sprite> loseDeckBack;
    glm::vec4 winDeltaColor{1};
    glm::vec4 loseDeltaColor{1};
    Engine::Ref<Engine::GameObject> winLogo;
    Engine::Ref<Engine::GameObject> loseLogo;

    BOOST_DESCRIBE_CLASS(
        UIWinLoseScreen, (Engine::Component), (), (),
        (playerBack, playerDeckBack, playerCounter, enemyBack, enemyDeckBack, enemyCounter, winBack, loseBack,
         winDeckBack, loseDeckBack, winDeltaColor, loseDeltaColor, winLogo, loseLogo))
};

}  // namespace UI
