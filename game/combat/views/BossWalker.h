#pragma once

#include "engine/motion/Animator.h"
#include "engine/motion/Tween.h"
#include "engine/motion/TweenKey.h"
#include "engine/tasks/Cancellation.h"
#include "engine/tasks/Task.h"
#include "framework/core/CompositeDisposable.h"

#include <boost/describe/class.hpp>
#include <glm/vec3.hpp>

namespace Contexts::Game {

/// Moves a boss closer to the player with each turn before its attack, and back again afterwards. `OnCreated` needs the
/// battle's boss, so the figure has to be asleep until the boss exists.
class BossWalker final : public Engine::Component {
public:
    /// Sets the number of steps from the back to the front.
    void Configure(int steps) { maxSteps = steps; }
    /// Jumps to the step.
    void SetStep(int step);
    /// Walks to the step and waits for the arrival; another walk cancels this one.
    Engine::Task<> WalkToStep(int targetStep);

protected:
    void OnCreated() override;
    void OnDestroyed() override;

private:
    /// The position of the step on the way, from 0 to 1.
    float ProgressAt(int step) const;
    Engine::Task<> WalkAsync(float progress, Engine::CancellationToken token);

    glm::vec3 basePos{0};
    glm::vec3 baseScale{0};
    glm::vec3 forwardPos{0};
    glm::vec3 forwardScale{0};
    Engine::Ref<Engine::Animator> animator;
    float interpSpeed = 0.25f;  // share of the whole way per second

    int maxSteps = 2;
    float interpPos = 0;
    Engine::CancellationSource walk;
    Engine::TweenTag tweenTarget;
    Orvex::Core::CompositeDisposable disposables;

    BOOST_DESCRIBE_CLASS(
        BossWalker, (Engine::Component), (), (), (basePos, baseScale, forwardPos, forwardScale, animator, interpSpeed))
};

}  // namespace Contexts::Game
