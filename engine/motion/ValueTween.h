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
    ValueTween(Ref<Target> target, Get get, Set set, T endValue, float seconds)
        : Motion(Seconds(seconds)),
          target(target),
          get(std::move(get)),
          set(std::move(set)),
          endValue(std::move(endValue)) {}

    bool HasTarget() const override { return Motion::HasTarget() && target; }

    void SwapStartAndEnd() override {
        startValue = std::exchange(endValue, target ? get(*target) : T{});
        hasStartValue = true;
        Rewind();
    }

protected:
    void Begin() override {
        if (!hasStartValue && target) startValue = get(*target);
    }
    void Show() override {
        if (target) set(*target, Interpolate<T>(startValue, endValue, Progress()));
    }
    void Rewind() override {
        if (target) set(*target, startValue);
    }

private:
    Ref<Target> target;
    Get get;
    Set set;
    T startValue{};
    T endValue;
    bool hasStartValue = false;
};

/// Animates a value by adding to it step by step, so that several of these can act on it together. `offset(progress)`
/// returns the total to be added by then.
template <class Target, class T, class Get, class Set, class Offset>
class AdditiveTween final : public Motion {
public:
    AdditiveTween(Ref<Target> target, Get get, Set set, Offset offset, float seconds)
        : Motion(Seconds(seconds)),
          target(target),
          get(std::move(get)),
          set(std::move(set)),
          offset(std::move(offset)) {}

    bool HasTarget() const override { return Motion::HasTarget() && target; }

protected:
    void Show() override { ApplyTotal(offset(Progress())); }
    void Rewind() override { ApplyTotal(T{}); }

private:
    void ApplyTotal(T total) {
        if (target) set(*target, get(*target) + (total - std::exchange(applied, total)));
    }

    Ref<Target> target;
    Get get;
    Set set;
    Offset offset;
    T applied{};
};

}  // namespace Engine::Detail
