#pragma once

#include "engine/motion/Animator.h"

#include <boost/describe/class.hpp>

namespace Contexts::Game {

/// Plays a figure's reaction to a victory or a defeat.
class WinLoseCharacterAnimator final : public Engine::Component {
public:
    void AnimateWin() { animator->SetTrigger("Win"); }
    void AnimateLose() { animator->SetTrigger("Lose"); }

private:
    Engine::Ref<Engine::Animator> animator;

    BOOST_DESCRIBE_CLASS(WinLoseCharacterAnimator, (Engine::Component), (), (), (animator))
};

}  // namespace Contexts::Game
