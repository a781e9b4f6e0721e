#pragma once

#include "engine/motion/Key.h"
#include "engine/motion/Motion.h"
#include "engine/objects/Ref.h"

#include <utility>

namespace Engine::Detail {

/// Animates one value of an object. Once the object is gone, the tween runs on without any effect.
template <class Target, class T, class Get, class Set>
class ValueTween final : public Motion {
public:
    ValueTween(Ref<Target> target, Get get, Set set, T goal, float seconds)
        : Motion(Seconds(seconds)), target(target), get(std::move(get)), set(std::move(set)), goal(std::move(goal)) {}

    bool HasTarget() const override { return Motion::HasTarget() && target; }

    void SwapStartAndGoal() override {
        start = std::exchange(goal, target ? get(*target) : T{});
        knowsStart = true;
        Rewind();
    }

protected:
    void Begin() override {
        if (!knowsStart && target) start = get(*target);
    }
    void Show() override {
        if (target) set(*target, Between<T>(start, goal, Progress()));
    }
    void Rewind() override {
        if (target) set(*target, start);
    }

private:
    Ref<Target> target;
    Get get;
    Set set;
    T start{};
    T goal;
    bool knowsStart = false;
};

/// Animates a value by adding to it step by step, so that several of these can act on it together. `offset(progress)`
/// returns the total to be added by then.
template <class Target, class T, class Get, class Set, class Offset>
class AddingTween final : public Motion {
public:
    AddingTween(Ref<Target> target, Get get, Set set, Offset offset, float seconds)
        : Motion(Seconds(seconds)),
          target(target),
          get(std::move(get)),
          set(std::move(set)),
          offset(std::move(offset)) {}

    bool HasTarget() const override { return Motion::HasTarget() && target; }

protected:
    void Show() override { GoOnTo(offset(Progress())); }
    void Rewind() override { GoOnTo(T{}); }

private:
    void GoOnTo(T sum) {
        if (target) set(*target, get(*target) + (sum - std::exchange(added, sum)));
    }

    Ref<Target> target;
    Get get;
    Set set;
    Offset offset;
    T added{};
};

}  // namespace Engine::Detail
