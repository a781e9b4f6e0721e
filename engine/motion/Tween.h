#pragma once

#include "engine/motion/Ease.h"
#include "engine/motion/Motion.h"
#include "engine/motion/TweenKey.h"
#include "engine/tasks/Cancellation.h"
#include "engine/tasks/Task.h"

#include <functional>

namespace Engine {

/// A handle on something that moves over time. `Tweens` makes them; see there for all that can be moved.
///
/// It starts by itself with the frame in which it was made, unless a `Sequence` takes it in, and runs on when its
/// handles are dropped. It reads where it starts from when it first runs. Times are in seconds.
class Tween {
public:
    Tween() = default;
    /// Hands a new motion to the frame.
    explicit Tween(Detail::Motion* motion);

    // Settings, to be made before it runs; each returns the same tween.
    /// The value given is where it starts; it ends at the present one. Reads that now and shows the start at once.
    Tween From() const;
    Tween SetEase(Pace pace) const;
    Tween SetDelay(float seconds) const;
    /// Files it under a key. What it calls belongs to the key's object and is passed over once that is gone.
    Tween SetKey(TweenKey key) const;
    /// Runs in the player's time instead of the game's.
    Tween SetUnscaled(bool on = true) const;
    /// Starts over whenever it has reached its end, until it is killed.
    Tween SetEndless() const;
    /// Runs when it has reached its end. Several are called in their order.
    Tween OnComplete(std::function<void()> callback) const;
    /// Runs when it is over, killed or not.
    Tween OnEnd(std::function<void()> callback) const;

    /// Neither over nor killed.
    bool IsPlaying() const;
    /// How long it has run in its present round.
    float Elapsed() const;
    float Length() const;

    /// For `co_await tween.Ended()`: until it is over, killed or not.
    Task<> Ended(CancellationToken token = {}) const;

    /// Ends it as it stands.
    void Kill() const;
    /// Ends it where it would have ended, with everything that it would have called. An endless one ends its round.
    void Complete() const;

    /// The same for all tweens that are filed under the key, those inside of sequences too.
    static void Kill(TweenKey key);
    static void Complete(TweenKey key);

    /// Drives it by hand instead of with the frame: it takes the time that it needs and leaves the rest.
    void Step(double& seconds) const;

    Detail::Motion* GetMotion() const { return motion.Get(); }

protected:
    Detail::StateRef<Detail::Motion> motion;
};

}  // namespace Engine
