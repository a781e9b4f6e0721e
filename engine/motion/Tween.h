#pragma once

#include "engine/motion/Ease.h"
#include "engine/motion/Motion.h"
#include "engine/motion/TweenKey.h"
#include "engine/tasks/Cancellation.h"
#include "engine/tasks/Task.h"

#include <functional>

namespace Engine {

/// A handle to an animation. The functions in `Tweens` create them; see there for all that can be animated.
///
/// A tween starts by itself in the frame in which it was created, unless it is added to a `Sequence`, and runs on when
/// its handles are dropped. It reads its start value when it first runs. Times are in seconds.
class Tween {
public:
    Tween() = default;
    /// Registers a new motion, so that it runs with the frames.
    explicit Tween(Detail::Motion* motion);

    // Settings, to be made before the tween runs; each returns the same tween.
    /// Animates from the given value to the current one instead, which is read now. Shows the start at once.
    Tween From() const;
    Tween SetEase(Easing easing) const;
    Tween SetDelay(float seconds) const;
    /// Sets the key by which the tween can be ended. Once the key's object is gone, callbacks are skipped.
    Tween SetKey(TweenKey key) const;
    /// Runs in real time, unaffected by `Time::Scale`.
    Tween SetUnscaled(bool on = true) const;
    /// Repeats the tween until it is killed.
    Tween SetEndless() const;
    /// Adds a callback for when the tween reaches its end. Several are called in the order in which they were added.
    Tween OnComplete(std::function<void()> callback) const;
    /// Adds a callback for when the tween is over, whether completed or killed.
    Tween OnEnd(std::function<void()> callback) const;

    /// Whether the tween is neither completed nor killed. Also true before it starts.
    bool IsPlaying() const;
    /// Time since the start of the current repetition.
    float Elapsed() const;
    float Length() const;

    /// For `co_await tween.Ended()`: waits until the tween is over, whether completed or killed.
    Task<> Ended(CancellationToken token = {}) const;

    /// Ends the tween at its current value.
    void Kill() const;
    /// Jumps to the end and runs the callbacks up to there. An endless tween ends with its current repetition.
    void Complete() const;

    /// The same for all tweens with this key, including those inside sequences.
    static void Kill(TweenKey key);
    static void Complete(TweenKey key);

    /// Advances the tween by hand; from then on it no longer runs with the frames. Leaves unused time in `seconds`.
    void Step(double& seconds) const;

    Detail::Motion* GetMotion() const { return motion.Get(); }

protected:
    Detail::StateRef<Detail::Motion> motion;
};

}  // namespace Engine
