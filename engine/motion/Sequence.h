#pragma once

#include "engine/motion/Tween.h"

#include <functional>

namespace Engine {

/// A timeline of tweens, pauses and callbacks, which is a tween itself.
///
/// Everything happens in its order, however long a frame takes. Build it in one go: nothing can be added once it runs.
/// Parts begin at their place in the timeline plus their own delay, on the sequence's clock. Times are in seconds.
class Sequence : public Tween {
public:
    using Callback = std::function<void()>;

    explicit Sequence(TweenKey key = {});

    /// Adds a part at the end.
    void Append(const Tween& part);
    void Append(Callback callback);
    /// Adds a pause at the end.
    void AppendInterval(float seconds);
    /// Adds a part that begins together with the one added last.
    void Join(const Tween& part);
    void Join(Callback callback);
    /// Adds a part at this time of the sequence.
    void Insert(float at, const Tween& part);
    void Insert(float at, Callback callback);

    Tween SetEase(Easing) const = delete;  // a sequence has no easing, only its parts do

private:
    Detail::StateRef<Detail::Motion> TakeOver(const Tween& part) const;
};

}  // namespace Engine
