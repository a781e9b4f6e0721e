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

/// Brings a boss nearer to the player with each turn before it strikes, and back again. It asks the battle for its boss
/// when it is created: its figure sleeps until then.
class BossWalker final : public Engine::Component {
public:
    /// So many steps lead from the back to the front.
    void Configure(int steps) { maxSteps = steps; }
    /// Jumps there.
    void SetStep(int step);
    /// Ends when it has arrived; another walk ends this one.
    Engine::Task<> WalkToStep(int targetStep);

protected:
    void OnCreated() override;
    void OnDestroyed() override;

private:
    /// How far on its way the step is, from 0 to 1.
    float FindPlace(int step) const;
    Engine::Task<> WalkAsync(float place, Engine::CancellationToken token);

    glm::vec3 basePos{0};
    glm::vec3 baseScale{0};
    glm::vec3 forwardPos{0};
    glm::vec3 forwardScale{0};
    Engine::Ref<Engine::Animator> animator;
    float interpSpeed = 0.25f;  // of the whole way in a second

    int maxSteps = 2;
    float interpPos = 0;
    Engine::CancellationSource walk;
    Engine::TweenTag tweenTarget;
    Orvex::Core::CompositeDisposable disposables;

    BOOST_DESCRIBE_CLASS(
        BossWalker, (Engine::Component), (), (), (basePos, baseScale, forwardPos, forwardScale, animator, interpSpeed))
};

}  // namespace Contexts::Game
