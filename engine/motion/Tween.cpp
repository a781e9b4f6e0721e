/*
 * Forwards the calls on a handle to the motion it refers to. Copies of a handle share that motion,
 * so a setting made through one holds for all, and the setters can be chained. Setters and Step
 * need a handle that has a motion; the queries, Ended, Kill and Complete also accept an empty one.
 */
#include "engine/motion/Tween.h"

#include "engine/motion/Motion.h"

#include <cmath>

namespace Engine {
namespace {

void AddCallback(std::function<void()>& callbacks, std::function<void()> next) {
    if (!callbacks) {
        callbacks = std::move(next);
        return;
    }
    // Wraps the existing callbacks and the new one in a single function, so a third call wraps the
    // first two and the order of adding is kept.
    callbacks = [first = std::move(callbacks), next = std::move(next)] {
        first();
        next();
    };
}

}  // namespace

// Registering at once is what lets a tween run without further calls, even if its handle is
// dropped.
Tween::Tween(Detail::Motion* motion) : motion(motion) { Detail::RunningMotions::Add(this->motion); }

Tween Tween::From() const {
    motion->SwapStartAndEnd();
    return *this;
}

Tween Tween::SetEase(Easing easing) const {
    motion->easing = std::move(easing);
    return *this;
}

Tween Tween::SetDelay(float seconds) const {
    motion->delay = Detail::Motion::Seconds(seconds);
    return *this;
}

Tween Tween::SetKey(TweenKey key) const {
    motion->key = key;
    return *this;
}

Tween Tween::SetUnscaled(bool on) const {
    motion->isUnscaled = on;
    return *this;
}

Tween Tween::SetEndless() const {
    motion->isEndless = true;
    return *this;
}

Tween Tween::OnComplete(std::function<void()> callback) const {
    AddCallback(motion->onComplete, std::move(callback));
    return *this;
}

Tween Tween::OnEnd(std::function<void()> callback) const {
    AddCallback(motion->onEnd, std::move(callback));
    return *this;
}

bool Tween::IsPlaying() const { return motion && motion->IsPlaying(); }

float Tween::Elapsed() const { return motion ? static_cast<float>(Time::Seconds(motion->Position())) : 0; }

float Tween::Length() const { return motion ? static_cast<float>(Time::Seconds(motion->Length())) : 0; }

Task<> Tween::Ended(CancellationToken token) const {
    if (!motion) return {};
    return motion->GetTask().With(token);
}

void Tween::Kill() const {
    if (const auto held = motion) held->Kill();  // a callback may drop this handle
}

void Tween::Complete() const {
    if (const auto held = motion) held->Complete();
}

void Tween::Kill(TweenKey key) { Detail::RunningMotions::ForKey(key, &Detail::Motion::Kill); }

void Tween::Complete(TweenKey key) { Detail::RunningMotions::ForKey(key, &Detail::Motion::Complete); }

void Tween::Step(double& seconds) const {
    const auto held = motion;
    // Removed before it advances, so that the frames don't move it a second time.
    Detail::RunningMotions::Remove(*held);
    // Rounds to the nearest unit instead of cutting off: 0.25 becomes 250000000. If the motion
    // uses 0.1 of it, the caller gets 0.15 back.
    const auto given = Time::Duration(std::llround(seconds * 1e9));
    auto rest = given;
    held->Step(rest);
    seconds = Time::Seconds(rest);
}

}  // namespace Engine
