/*
 * Runs animators as state machines. Once a frame `StepAnimators` goes through the shared list of
 * enabled animators; each moves its time from event to event, takes transitions whose trigger and
 * conditions hold, and passes the time to its pose, which writes to the objects. Setters only
 * store values, so a transition follows when a step tries it. A null `state` means that nothing
 * runs, so it is checked again after calls that may disable the animator.
 */
#include "engine/motion/Animator.h"

#include "engine/fields/ClassInfo.h"
#include "engine/frame/Log.h"
#include "engine/frame/Time.h"
#include "engine/scene/GameObject.h"

#include <algorithm>
#include <cmath>
#include <stdexcept>
#include <string>
#include <utility>

namespace Engine {
namespace {

// A disabled animator's entry becomes null and is erased only after the loop in `StepAnimators`,
// so indexes stay valid while handlers switch animators on and off.
std::vector<Ref<Animator>>& ActiveInstances() {
    static std::vector<Ref<Animator>> animators;
    return animators;
}

const AnimatorState& StateOf(const AnimatorStates& all, std::string_view name) {
    const auto found = std::ranges::find(all.states, name, &AnimatorState::name);
    if (found == all.states.end()) throw std::invalid_argument("No animator state \"" + std::string(name) + "\"");
    return *found;
}

bool Compare(AnimatorComparison comparison, int value, int expected) {
    switch (comparison) {
        case AnimatorComparison::Is:
            return value == expected;
        case AnimatorComparison::IsNot:
            return value != expected;
        case AnimatorComparison::Above:
            return value > expected;
        case AnimatorComparison::Below:
            return value < expected;
    }
    return false;
}

}  // namespace

// An FNV-1a hash. Unsigned arithmetic wraps by definition, and the cast gives the same id whether
// `char` is signed or not.
int Animator::ParameterId(std::string_view name) {
    std::uint32_t id = 2166136261;
    for (const char letter : name) id = (id ^ static_cast<unsigned char>(letter)) * 16777619;
    return static_cast<int>(id);
}

int Animator::CheckedId(std::string_view name) {
    const int id = ParameterId(name);
    if (states && !FindParameter(id)) {
        Log::Warning("The animator of \"" + GetGameObject().Name() + "\" has no \"" + std::string(name) + "\" to set");
    }
    return id;
}

Animator::Parameter* Animator::FindParameter(int id) {
    // Read on first use, since other code may set parameters before this object's first hook runs.
    if (parameters.empty() && states) ReadParameters();
    const auto found = std::ranges::find(parameters, id, &Parameter::id);
    return found == parameters.end() ? nullptr : &*found;
}

void Animator::SetTrigger(int id) {
    // Also works while the object is being activated and this component's `OnEnabled` hasn't run yet.
    if (IsEnabled() && GetGameObject().IsActiveInHierarchy()) SetInteger(id, 1);
}

void Animator::ResetTrigger(int id) { SetInteger(id, 0); }

// Ignores unknown ids. While disabled, `FindParameter` reads the initial values again, and as
// `OnEnabled` doesn't clear them, a value set here still holds when the first state starts.
void Animator::SetInteger(int id, int value) {
    if (auto* parameter = FindParameter(id)) parameter->value = value;
}

int Animator::Integer(std::string_view name) const {
    const auto* parameter = const_cast<Animator*>(this)->FindParameter(ParameterId(name));
    return parameter ? parameter->value : 0;
}

void Animator::Play(std::string_view name) {
    if (IsActiveAndEnabled() && states) Enter(StateOf(*states, name));
}

std::string_view Animator::State() const { return state ? std::string_view(state->name) : ""; }

void Animator::SetStates(Ref<AnimatorStates> value) {
    states = value;
    // The pose and `state` may point into the old states, so both are dropped first.
    pose.reset();
    state = nullptr;
    parameters.clear();
    if (!states) return;
    pose.emplace(*states, GetGameObject());
    if (IsActiveAndEnabled()) OnEnabled();
}

void Animator::ReadParameters() {
    for (const auto& parameter : states->parameters) {
        parameters.push_back({ParameterId(parameter.name), parameter.kind, parameter.value, parameter.waits});
    }
}

void Animator::OnCreated() {
    if (states && !pose) pose.emplace(*states, GetGameObject());
}

void Animator::OnEnabled() {
    if (!states || states->states.empty()) return;
    if (std::ranges::find(ActiveInstances(), this) == ActiveInstances().end()) ActiveInstances().emplace_back(this);
    Enter(states->states.front());
    if (!state) return;  // the first state has disabled this animator
    // Skips events before `startsAt`, but not one exactly at it: with 0.5 and events at 0.2 and
    // 0.5 in a state of length 1, the first step fires the second event.
    time = startsAt;
    while (nextEvent < state->events.size() && state->events[nextEvent].time < time) ++nextEvent;
    // Counts the fade as over, so the first state appears without a blend.
    timeSinceEntered = state->fade;
    pose->Show(time, timeSinceEntered);
    enabledFrame = Time::Frame();
}

// Keeps the pose, since it holds the rest values and its own `Show` may be what switched the
// object off. Cleared parameters are read anew on next use.
void Animator::OnDisabled() {
    std::ranges::replace(ActiveInstances(), Ref(this), Ref<Animator>());
    state = nullptr;
    parameters.clear();
}

bool Animator::CanTake(const AnimatorTransition& transition) {
    if (!transition.from.empty() && transition.from != state->name) return false;
    // Without a trigger, a transition to the current state is refused, or it would restart that
    // state at each try. With a trigger, such a restart is allowed.
    if (transition.on.empty() ? transition.to == state->name : !Integer(transition.on)) return false;
    return std::ranges::all_of(transition.when, [&](const AnimatorCondition& condition) {
        return Compare(condition.comparison, Integer(condition.parameter), condition.value);
    });
}

bool Animator::TakeTransition() {
    for (const auto& transition : states->transitions) {
        if (!CanTake(transition)) continue;
        // Reset before entering, so that a behaviour which sets the trigger again in `OnEntered`
        // isn't overruled.
        if (!transition.on.empty()) ResetTrigger(transition.on);
        Enter(StateOf(*states, transition.to));
        return true;
    }
    return false;
}

void Animator::Enter(const AnimatorState& next) {
    state = &next;
    nextEvent = 0;
    time = timeSinceEntered = 0;
    lastPoseTime = -1;
    isStill = false;
    pose->Enter(next);
    for (const auto& behaviour : next.behaviours) behaviour->OnEntered(*this);
}

// Anything that is called or switched on or off here may disable the animator, which sets `state` to null.
void Animator::Step(float seconds) {
    Advance(seconds);
    // Comes after the transitions had their chance and before `OnFrame`, so triggers set there
    // last until the next step.
    for (auto& parameter : parameters) {
        if (parameter.kind == AnimatorParameterKind::Trigger && !parameter.waits) parameter.value = 0;
    }
    if (state) {
        for (const auto& behaviour : state->behaviours) behaviour->OnFrame(*this);
    }
    if (!state || isStill) return;
    Show();
    // `Show` may have disabled the animator. Once still, later steps skip the pose until `Enter`
    // clears the flag.
    isStill = state && IsAtEnd() && timeSinceEntered >= state->fade;
}

// Goes from one event to the next. Transitions are tried after each event and at the end of the passed time.
void Animator::Advance(float seconds) {
    constexpr int MaxInOneStep = 1000;  // ends a cycle of states without any length
    // For example, a looping state of length 1 with an event at 0.9, at time 0.8 with 0.3 seconds
    // to pass: it fires at 0.9 with 0.2 left, wraps at 1 with 0.1 left, and stops at 0.1, if no
    // transition is taken.
    for (int i = 0; state && i < MaxInOneStep; ++i) {
        const auto& events = state->events;
        // Only the next event is looked at, so events must be sorted by time; those after the
        // state's length don't fire.
        const bool isEvent = nextEvent < events.size() && events[nextEvent].time <= state->length;
        const float nextTime = std::max(time, isEvent ? events[nextEvent].time : state->length);
        if (nextTime > time + seconds || (!isEvent && IsAtEnd())) {
            time = std::min(time + seconds, state->length);
            // Uses up the time, so a state entered now starts at 0, and the next pass fires only
            // its events at 0.
            timeSinceEntered += std::exchange(seconds, 0.0f);
            if (!TakeTransition()) return;
            continue;
        }
        seconds = std::max(0.0f, seconds - (nextTime - time));  // rounding may make it negative
        timeSinceEntered += nextTime - time;
        time = nextTime;
        if (isEvent) {
            // Counts on before the call, since the operation may play another state, whose
            // `nextEvent` must stay 0.
            Fire(events[nextEvent++]);
        } else if (state->loop && state->length > 0) {
            time = 0;
            nextEvent = 0;
        } else if (!TakeTransition() && !state->next.empty()) {
            Enter(StateOf(*states, state->next));
        }
        if (state) TakeTransition();
    }
}

void Animator::Show() {
    // With 12 pictures per second, time 0.3 shows the pose of 0.25 (floor of 3.6, over 12),
    // written once until the next picture is due. Fades and the last pose aren't rounded.
    const auto posesPerSecond = static_cast<float>(state->pictures);
    const bool isRateLimited = posesPerSecond > 0 && timeSinceEntered >= state->fade && !IsAtEnd();
    const float now = isRateLimited ? std::floor(time * posesPerSecond) / posesPerSecond : time;
    if (std::exchange(lastPoseTime, now) != now || !isRateLimited) pose->Show(now, timeSinceEntered);
}

/// Whether the state is over and holds its last pose.
bool Animator::IsAtEnd() const {
    const bool loops = state->loop && state->length > 0;
    return time >= state->length && state->next.empty() && !loops;
}

void Animator::Fire(const AnimatorEvent& event) {
    OperationArgument argument;
    if (!event.argument.empty()) argument = event.argument;
    for (const auto& component : GetGameObject().GetComponents<Component>()) {
        if (component && Classes::TryOf(*component) && Classes::Call(*component, event.call, argument)) return;
    }
    Log::Warning("\"" + GetGameObject().Name() + "\" has no operation \"" + event.call + "\" for its animator to call");
}

void StepAnimators() {
    auto& animators = ActiveInstances();
    // The count is fixed before the loop: animators enabled during it are stepped from the next
    // frame on.
    for (std::size_t i = 0, count = animators.size(); i < count; ++i) {
        const auto animator = animators[i];
        if (!animator) continue;
        const bool isNew = animator->enabledFrame == Time::Frame();
        const float seconds = isNew ? 0 : animator->unscaled ? Time::UnscaledDelta() : Time::Delta();
        Log::Guard([&] { animator->Step(seconds); });
    }
    std::erase(animators, nullptr);
}

}  // namespace Engine
