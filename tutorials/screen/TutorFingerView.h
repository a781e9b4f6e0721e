#pragma once

#include "engine/motion/Animator.h"
#include "engine/motion/Ease.h"
#include "engine/motion/TweenKey.h"
#include "tutorials/screen/ObjectTransform.h"

#include <vector>

#include <boost/describe.hpp>

namespace Tutorials {

/// A hand that shows the player where to tap or drag.
class TutorFingerView final : public Engine::Component {
public:
    enum class Mode { Tap = 0, DoubleTap = 1, Drag = 2 };
    /// In degrees, counter-clockwise.
    enum class Direction {
        BOTTOM = 0,
        BOT_RIGHT = 45,
        RIGHT = 90,
        TOP_RIGHT = 135,
        TOP = 180,
        TOP_LEFT = 225,
        LEFT = 270,
        BOT_LEFT = 315,
    };

    /// Shows the hand after a delay in real seconds; until then it doesn't change.
    void Show(Mode fingerMode, float appearingDelay, Direction dir);
    /// Moves to `originTransform` at once and appears after the delay.
    void Show(Mode fingerMode, const ObjectTransform& originTransform, float appearingDelay, Direction dir);
    /// Also moves along a path of anchored positions, over and over.
    void Show(
        Mode fingerMode, const ObjectTransform& originTransform, const std::vector<glm::vec2>& path,
        float appearingDelay, Direction dir);
    /// Moves from the current position to a target, over and over, pausing at both ends.
    void MoveTo(const ObjectTransform& target, Engine::Ease ease, float moveDuration, float holdDuration);
    void Hide();
    void RestartIdle();

private:
    void OnDestroyed() override;
    void Play(Mode mode, Direction dir);

    Engine::TweenTag tweenTarget;  // of its appearance
    Engine::TweenTag moveTarget;   // of its movement

    BOOST_DESCRIBE_CLASS(TutorFingerView, (Engine::Component), (), (), ())
};
BOOST_DESCRIBE_ENUM(TutorFingerView::Mode, Tap, DoubleTap, Drag)
BOOST_DESCRIBE_ENUM(TutorFingerView::Direction, BOTTOM, BOT_RIGHT, RIGHT, TOP_RIGHT, TOP, TOP_LEFT, LEFT, BOT_LEFT)

}  // namespace Tutorials
