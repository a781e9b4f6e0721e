#pragma once

#include "engine/canvas/Button.h"
#include "game/combat/configs/BuffFlags.h"
#include "ui/battle/UIRingParts.h"

#include <glm/vec4.hpp>

namespace UI {

/// A buff on a player. Its ring has one part per turn of its duration, and fades as they pass.
class UIBuffItem final : public Engine::Component {
public:
    void Init(Engine::Ref<Engine::Sprite> icon, int stepsCount, Configs::Abilities::BuffFlags flags);
    void SetStepsCount(int count);

    Engine::Signal<>& OnClick() { return button->Clicked(); }

private:
    Engine::Ref<Engine::Image> iconImage;
    Engine::Ref<Engine::Image> border;
    Engine::Ref<Engine::Button> button;
    glm::vec4 debuffColor{1};
    glm::vec4 neutralColor{1};
    glm::vec4 buffColor{1};

    int maxCount = 1;

    BOOST_DESCRIBE_CLASS(
        UIBuffItem, (Engine::Component), (), (), (iconImage, border, button, debuffColor, neutralColor, buffColor))
};

}  // namespace UI
