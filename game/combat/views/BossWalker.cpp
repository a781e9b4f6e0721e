/*
 * Turns the turn counter of the boss's attack into a place between a back and a front pose.
 * interpPos is the share of the way at which the boss stands or to which it is heading. WalkToStep
 * cancels the walk under way and starts WalkAsync, which tweens position and scale together and
 * resumes after each interruption.
 */
#include "game/combat/views/BossWalker.h"

#include "engine/frame/Log.h"
#include "engine/motion/Sequence.h"
#include "engine/motion/Tweens.h"
#include "engine/scene/GameObject.h"
#include "engine/tasks/Waits.h"
#include "engine/values/Format.h"
#include "framework/events/EventRouter.h"
#include "game/app/ControllersLocator.h"
#include "game/battle/GameController.h"
#include "game/battle/events/TurnEvents.h"
#include "game/combat/bots/BossBot.h"

#include <algorithm>

#include <glm/common.hpp>
#include <glm/geometric.hpp>

namespace Contexts::Game {

namespace Tweens = Engine::Tweens;

void BossWalker::OnCreated() {
    // The step count has to be known before SetStep, which divides by it. The remote player must
    // be a BossBot here.
    Configure(::Controllers::Get<Controllers::GameController>()
                  ->RemotePlayer()
                  .As<const BossBot>()
                  ->Config()
                  ->AttackInterval());
    SetStep(0);
    Orvex::EventRouting::EventRouter::Singleton()->Subscribe<GameEvents::BossAttackTurnsUpdatedEvent>(
        this, [this](const GameEvents::BossAttackTurnsUpdatedEvent& event) { WalkToStep(event.TurnsCounter).Forget(); },
        disposables);
}

void BossWalker::OnDestroyed() {
    // Ending the subscription first means that no event can start a new walk after the current one
    // is cancelled.
    disposables.Dispose();
    walk.Cancel();
    Engine::Tween::Kill(tweenTarget);
}

float BossWalker::ProgressAt(int step) const {
    if (step < 0 || step > maxSteps) {
        Engine::Log::Warning(
            Engine::Format("Step index out of bounds for {0}, max steps is {1}", GetGameObject().Name(), maxSteps));
    }
    // With 4 steps, step 1 gives 0.25 and step 6 gives 1 after the warning. With 0 steps the
    // divisor becomes 1 and the result is 0.
    return static_cast<float>(std::clamp(step, 0, maxSteps)) / static_cast<float>(std::max(maxSteps, 1));
}

void BossWalker::SetStep(int step) {
    interpPos = ProgressAt(step);
    GetTransform().SetLocalPosition(glm::mix(basePos, forwardPos, interpPos));
    GetTransform().SetLocalScale(glm::mix(baseScale, forwardScale, interpPos));
}

Engine::Task<> BossWalker::WalkToStep(int targetStep) {
    const float progress = ProgressAt(targetStep);
    // Both values come from ProgressAt, so exact comparison works. As interpPos already holds the
    // destination, a repeated step leaves a running walk alone.
    if (progress == interpPos) return {};
    walk.Cancel();
    // A new source is needed because the old one stays cancelled.
    walk = {};
    return WalkAsync(progress, walk.Token());
}

Engine::Task<> BossWalker::WalkAsync(float progress, Engine::CancellationToken token) {
    constexpr float StopTime = 0.15f;
    // The direction must be read before interpPos is overwritten with the destination.
    const auto* trigger = progress > interpPos ? "WalkForward" : "WalkBackward";
    interpPos = progress;
    const auto targetPosition = glm::mix(basePos, forwardPos, progress);
    const auto isBusy = [this] { return animator->Integer("Priority") > 0; };
    // A hit on the way interrupts the walk for a moment.
    for (bool hasArrived = false; !hasArrived;) {
        co_await Engine::Until([isBusy] { return !isBusy(); }, token);
        // Measured from where the boss is now, so a resumed walk keeps its speed: half the way at
        // 0.25 per second takes 2 seconds. basePos and forwardPos must differ, as their distance
        // is the divisor.
        const float remaining =
            glm::distance(GetTransform().LocalPosition(), targetPosition) / glm::distance(basePos, forwardPos);
        const float seconds = remaining / interpSpeed;
        Engine::Tween::Kill(tweenTarget);
        Engine::Sequence movement(tweenTarget);
        movement.Append(Tweens::LocalPosition(this, targetPosition, seconds).SetEase(Engine::Ease::Linear));
        movement.Join(
            Tweens::Scale(this, glm::mix(baseScale, forwardScale, progress), seconds).SetEase(Engine::Ease::Linear));
        if (seconds > 2 * StopTime) {  // too short for a step otherwise
            animator->SetTrigger(trigger);
            movement.Insert(seconds - StopTime, [this] { animator->SetTrigger("Stop"); });
        }
        // Wakes on a hit or on arrival. After a hit the loop waits for Priority to drop and builds
        // a new movement for the rest.
        co_await Engine::Until([isBusy, movement] { return isBusy() || !movement.IsPlaying(); }, token);
        hasArrived = !movement.IsPlaying();
        movement.Kill();
    }
}

}  // namespace Contexts::Game
