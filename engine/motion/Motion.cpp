#include "engine/motion/Motion.h"

#include "engine/frame/Application.h"
#include "engine/frame/Log.h"

#include <algorithm>
#include <cmath>
#include <stdexcept>

namespace Engine::Detail {

// Rounds to whole microseconds, so that parts of 0.35 and 0.25 seconds end exactly where one inserted at 0.6 begins.
Motion::Span Motion::Seconds(float seconds) {
    constexpr double Longest = 1e9;
    return std::chrono::microseconds(std::llround(std::clamp<double>(seconds, 0, Longest) * 1e6));
}

Motion::Span Motion::Passed() const {
    if (bornIn == Time::Frame()) return {};
    return isUnscaled ? Time::UnscaledPassed() : Time::Passed();
}

float Motion::Progress() const {
    return pace.At(position >= length ? 1.0f : static_cast<float>(Time::Seconds(position) / Time::Seconds(length)));
}

void Motion::Step(Span& delta) {
    const auto waited = std::min(delay, delta);
    delay -= waited;
    delta -= waited;
    if (delay > Span(0)) return;
    while (IsPlaying()) {
        const auto taken = std::min(delta, length - position);
        delta -= taken;
        GoTo(position + taken);
        if (!isEndless || length == Span(0) || delta == Span(0)) return;
        if (!HasTarget()) return Kill();
        if (IsPlaying()) Restart();
    }
}

void Motion::GoTo(Span place) {
    if (!IsPlaying()) return;
    if (phase == Phase::Waiting) {
        phase = Phase::Running;
        if (!std::exchange(hasBegunOnce, true)) Begin();
    }
    position = place;
    Show();
    if (IsPlaying() && position >= length && !isEndless) {
        phase = Phase::Done;
        Call(onComplete);
        TellEnd();
    }
}

void Motion::Restart() {
    if (phase == Phase::Ended) return;
    if (hasBegunOnce) Rewind();
    position = {};
    phase = Phase::Waiting;
}

void Motion::Kill() {
    const bool wasPlaying = IsPlaying();
    phase = Phase::Ended;
    KillParts();
    if (wasPlaying) TellEnd();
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
        ForKeyWithin(wanted, action);
    }
}

void Motion::Clear() { onComplete = onEnd = {}; }

void Motion::SwapStartAndGoal() { throw std::logic_error("Only a tween of one value can go from another value to it"); }

Task<> Motion::GetTask() {
    if (!IsPlaying()) return {};
    if (!end) end.emplace();
    return end->GetTask();
}

void Motion::TellEnd() {
    Call(onEnd);
    if (const auto told = std::exchange(end, {})) told->Set();
}

void Motion::Call(const std::function<void()>& callback) const {
    if (callback && !key.IsGone()) Log::Guard(callback);
}

namespace RunningMotions {
namespace {

std::vector<StateRef<Motion>> running;
bool resets = false;

}  // namespace

void Add(StateRef<Motion> motion) {
    if (!std::exchange(resets, true)) Application::AtEnd(Reset);
    running.push_back(std::move(motion));
}

// Only clears the entry, since the list may be iterated right now; the next step erases it.
void Remove(const Motion& motion) {
    const auto place = std::ranges::find(running.rbegin(), running.rend(), &motion, &StateRef<Motion>::Get);
    if (place != running.rend()) *place = {};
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
        auto delta = motion->Passed();
        if (!Log::Guard([&] { motion->Step(delta); })) motion->Kill();
    }
    std::vector<StateRef<Motion>> over;
    std::erase_if(running, [&](const auto& motion) {
        if (motion && motion->IsPlaying()) return false;
        if (motion) over.push_back(motion);
        return true;
    });
    for (const auto& motion : over) motion->Clear();  // objects released with the callbacks may start others
}

void Reset() {
    running.clear();
    resets = false;
}

}  // namespace RunningMotions
}  // namespace Engine::Detail
