#pragma once

#include "engine/canvas/Image.h"
#include "engine/motion/ParticleSystem.h"
#include "engine/motion/Tween.h"
#include "engine/motion/TweenKey.h"

#include <boost/describe/class.hpp>

namespace UI {

/// A mark on a boss's health bar, where one of its phases ends.
class UIBossHealthbarSplit final : public Engine::Component {
public:
    enum class SplitState { Future = 0, Current = 1, Done = 2 };

    void Init(Engine::Ref<Engine::Sprite> skull);
    /// A change to `Done` checks the phase off with an animation.
    void SetState(SplitState newState);

protected:
    void OnDisabled() override { Engine::Tween::Kill(tweenTarget); }

private:
    void Reset();
    void CheckOff();

    Engine::Ref<Engine::Image> skullIcon;
    Engine::Ref<Engine::Image> checkIcon;
    Engine::Ref<Engine::ParticleSystem> activePhaseFx;
    glm::vec4 skullActiveColor{1};
    glm::vec4 skullInactiveColor{0.5f, 0.5f, 0.5f, 1};
    glm::vec4 transparent{1, 1, 1, 0};

    SplitState state = SplitState::Future;
    Engine::TweenTag tweenTarget;

    BOOST_DESCRIBE_CLASS(
        UIBossHealthbarSplit, (Engine::Component), (), (),
        (skullIcon, checkIcon, activePhaseFx, skullActiveColor, skullInactiveColor, transparent))
};

}  // namespace UI
