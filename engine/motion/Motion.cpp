#include "engine/motion/Motion.h"

#include "engine/frame/Application.h"
#include "engine/frame/Log.h"

#include <algorithm>
#include <cmath>
#include <stdexcept>

namespace Engine::Detail {

// Rounds to whole microseconds, so that parts of 0.35 and 0.25 seconds end exactly where one inserted at 0.6 begins.
Motion::Duration Motion::Seconds(float seconds) {
    constexpr double Longest = 1e9;
    return std::chrono::microseconds(std::llround(std::clamp<double>(seconds, 0, Longest) * 1e6));
}

Motion::Duration Motion::FrameDelta() const {
    if (creationFrame == Time::Frame()) return {};
    return isUnscaled ? Time::ExactUnscaledDelta() : Time::ExactDelta();
}

float Motion::Progress() const {
    return easing.At(position >= length ? 1.0f : static_cast<float>(Time::Seconds(position) / Time::Seconds(length)));
}

void Motion::Step(Duration& delta) {
    const auto waited = std::min(delay, delta);
    delay -= waited;
    delta -= waited;
    if (delay > Duration(0)) return;
    while (IsPlaying()) {
        const auto step = std::min(delta, length - position);
        delta -= step;
        GoTo(position + step);
        if (!isEndless || length == Duration(0) || delta == Duration(0)) return;
        if (!HasTarget()) return Kill();
        if (IsPlaying()) Restart();
    }
}

void Motion::GoTo(Duration newPosition) {
    if (!IsPlaying()) return;
    if (phase == Phase::Waiting) {
        phase = Phase::Running;
        if (!std::exchange(hasBegunOnce, true)) Begin();
    }
    position = newPosition;
    Show();
    if (IsPlaying() && position >= length && !isEndless) {
        phase = Phase::Completed;
        Call(onComplete);
        NotifyEnd();
    }
}

void Motion::Restart() {
    if (phase == Phase::Killed) return;
    if (hasBegunOnce) Rewind();
    position = {};
    phase = Phase::Waiting;
}

void Motion::Kill() {
    const bool wasPlaying = IsPlaying();
    phase = Phase::Killed;
    KillParts();
    if (wasPlaying) NotifyEnd();
}

void Motion::Complete() {
    delay = {};
    isEndless = false;
    GoTo(length);
}

void Motion::ForKey(const TweenKey& wanted, Action action) {
    if (key == wanted) {
        (this->*action)();
    } else {
        ForKeyInParts(wanted, action);
    }
}

void Motion::Clear() { onComplete = onEnd = {}; }

void Motion::SwapStartAndEnd() { throw std::logic_error("Only a tween of one value can go from another value to it"); }

Task<> Motion::GetTask() {
    if (!IsPlaying()) return {};
    if (!endCompletion) endCompletion.emplace();
    return endCompletion->GetTask();
}

void Motion::NotifyEnd() {
    Call(onEnd);
    if (const auto completion = std::exchange(endCompletion, {})) completion->Set();
}

void Motion::Call(const std::function<void()>& callback) const {
    if (callback && !key.IsGone()) Log::Guard(callback);
}

namespace RunningMotions {
namespace {

std::vector<StateRef<Motion>> running;
bool isResetRegistered = false;

}  // namespace

void Add(StateRef<Motion> motion) {
    if (!std::exchange(isResetRegistered, true)) Application::AtExit(Reset);
    running.push_back(std::move(motion));
}

// Only clears the entry, since the list may be iterated right now; the next step erases it.
void Remove(const Motion& motion) {
    const auto found = std::ranges::find(running.rbegin(), running.rend(), &motion, &StateRef<Motion>::Get);
    if (found != running.rend()) *found = {};
}

void ForKey(const TweenKey& key, Motion::Action action) {
    if (!key) return;
    for (std::size_t i = 0, count = running.size(); i < count; ++i) {
        if (const auto motion = running[i]) motion->ForKey(key, action);
    }
}

void StepAll() {
    // Motions created meanwhile also begin in this frame, so that no object is seen in a place that it is about to
    // leave. The limit ends a chain of motions without any length that create one another.
    constexpr std::size_t MaxMadeMeanwhile = 10000;
    const auto limit = running.size() + MaxMadeMeanwhile;
    for (std::size_t i = 0; i < std::min(running.size(), limit); ++i) {
        const auto motion = running[i];
        if (!motion) continue;
        auto delta = motion->FrameDelta();
        if (!Log::Guard([&] { motion->Step(delta); })) motion->Kill();
    }
    std::vector<StateRef<Motion>> ended;
    std::erase_if(running, [&](const auto& motion) {
        if (motion && motion->IsPlaying()) return false;
        if (motion) ended.push_back(motion);
        return true;
    });
    for (const auto& motion : ended) motion->Clear();  // objects released with the callbacks may start others
}

void Reset() {
    running.clear();
    isResetRegistered = false;
}

}  // namespace RunningMotions
}  // namespace Engine::Detail
