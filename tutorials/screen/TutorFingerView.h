#pragma once

#include "engine/motion/Animator.h"
#include "engine/motion/Ease.h"
#include "engine/motion/TweenKey.h"
#include "tutorials/screen/ObjectTransform.h"

#include <vector>

#include <boost/describe.hpp>

namespace Tutorials {

/// A hand that shows what to do: tap, or drag from here to there.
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

    /// After a while of real time; until then it stays as it is.
    void Show(Mode fingerMode, float appearingDelay, Direction dir);
    /// Goes to its place at once.
    void Show(Mode fingerMode, const ObjectTransform& originTransform, float appearingDelay, Direction dir);
    /// Then runs through anchored positions for ever.
    void Show(
        Mode fingerMode, const ObjectTransform& originTransform, const std::vector<glm::vec2>& path,
        float appearingDelay, Direction dir);
    /// From where it is to a target, again and again, with a rest at both ends.
    void MoveTo(const ObjectTransform& target, Engine::Ease ease, float moveDuration, float holdDuration);
    void Hide();
    void RestartIdle();

private:
    void OnDestroyed() override;
    void Play(Mode mode, Direction dir);

    Engine::TweenTag tweenTarget;  // its appearance
    Engine::TweenTag moveTarget;   // its moves

    BOOST_DESCRIBE_CLASS(TutorFingerView, (Engine::Component), (), (), ())
};
BOOST_DESCRIBE_ENUM(TutorFingerView::Mode, Tap, DoubleTap, Drag)
BOOST_DESCRIBE_ENUM(TutorFingerView::Direction, BOTTOM, BOT_RIGHT, RIGHT, TOP_RIGHT, TOP, TOP_LEFT, LEFT, BOT_LEFT)

}  // namespace Tutorials
