#pragma once

#include "engine/canvas/Image.h"
#include "engine/canvas/Text.h"

#include <glm/vec4.hpp>

namespace UI {

/// The looks of the results, after a win and after a defeat.
class UIResultsScreen final : public Engine::Component {
public:
    void ConfigureView(bool win);

private:
    Engine::Ref<Engine::Image> back;
    Engine::Ref<Engine::Image> panelBack;
    Engine::Ref<Engine::Text> playerCounter;
    Engine::Ref<Engine::Sprite> winBack;
    Engine::Ref<Engine::Sprite> loseBack;
    Engine::Ref<Engine::Sprite> winPanelBack;
    Engine::Ref<Engine::Sprite> LosePanelBack;
    glm::vec4 winDeltaColor{1};
    glm::vec4 loseDeltaColor{1};
    Engine::Ref<Engine::GameObject> winLogo;
    Engine::Ref<Engine::GameObject> loseLogo;

    BOOST_DESCRIBE_CLASS(
        UIResultsScreen, (Engine::Component), (), (),
        (back, panelBack, playerCounter, winBack, loseBack, winPanelBack, LosePanelBack, winDeltaColor, loseDeltaColor,
         winLogo, loseLogo))
};

}  // namespace UI
