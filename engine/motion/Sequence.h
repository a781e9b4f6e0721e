#pragma once

#include "engine/motion/Tween.h"

#include <functional>

namespace Engine {

/// Tweens, pauses and calls on one timeline, which is a tween itself.
///
/// Everything happens in its order, however large a frame's step is. Build it in one go: nothing can be added once it
/// runs. Its parts begin where they are put, after their own delay, and live by its clock; times are in seconds.
class Sequence : public Tween {
public:
    using Callback = std::function<void()>;

    explicit Sequence(TweenKey key = {});

    /// After all that is there already.
    void Append(const Tween& part);
    void Append(Callback callback);
    /// A pause after all that is there already.
    void AppendInterval(float seconds);
    /// Together with what was added last.
    void Join(const Tween& part);
    void Join(Callback callback);
    /// At this time of the sequence.
    void Insert(float at, const Tween& part);
    void Insert(float at, Callback callback);

    Tween SetEase(Pace) const = delete;  // time runs evenly in a sequence; its parts have their eases

private:
    Detail::StateRef<Detail::Motion> Take(const Tween& part) const;
};

}  // namespace Engine
