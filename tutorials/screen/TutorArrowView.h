#pragma once

#include "engine/motion/Animator.h"

#include <boost/describe.hpp>

namespace Tutorials {

class TutorArrowView final : public Engine::Component {
public:
    /// In degrees, clockwise.
    enum class Direction {
        TOP = 0,
        TOP_RIGHT = 45,
        RIGHT = 90,
        BOTTOM_RIGHT = 135,
        BOTTOM = 180,
        BOTTOM_LEFT = 225,
        LEFT = 270,
        TOP_LEFT = 315,
    };

    void Show(Direction dir);
    void Hide();

private:
    Engine::Ref<Engine::Animator> animator;

    BOOST_DESCRIBE_CLASS(TutorArrowView, (Engine::Component), (), (), (animator))
};
BOOST_DESCRIBE_ENUM(TutorArrowView::Direction, TOP, TOP_RIGHT, RIGHT, BOTTOM_RIGHT, BOTTOM, BOTTOM_LEFT, LEFT, TOP_LEFT)

}  // namespace Tutorials
