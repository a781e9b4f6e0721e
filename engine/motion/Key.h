#pragma once

#include "engine/motion/Ease.h"

#include <algorithm>
#include <cmath>
#include <concepts>
#include <vector>

#include <boost/describe.hpp>
#include <glm/gtc/quaternion.hpp>

namespace Engine {

/// Interpolates between two values. Types without values in between, such as `bool`, change at the end.
template <class T>
T Interpolate(T from, T to, float t) {
    if (t == 1) return to;  // exactly, without rounding errors
    if constexpr (std::same_as<T, glm::quat>) {
        return glm::slerp(from, to, t);
    } else if constexpr (std::same_as<T, bool> || !requires { from + (to - from); }) {
        return t < 1 ? from : to;
    } else if constexpr (std::integral<T>) {
        return from + static_cast<T>(std::llround((static_cast<double>(to) - static_cast<double>(from)) * t));
    } else {
        return from + (to - from) * t;
    }
}

/// A value at a certain time, and the easing that leads to it from the key before.
template <class T>
struct Key {
    float time = 0;
    T value{};
    Ease ease = Ease::InOutSine;

    BOOST_DESCRIBE_CLASS(Key, (), (time, value, ease), (), ())
};

/// Returns the interpolated value at this time. The keys must be sorted by time, and there must be at least one.
template <class T>
T ValueAt(const std::vector<Key<T>>& keys, float time) {
    const auto next = std::ranges::upper_bound(keys, time, {}, &Key<T>::time);
    if (next == keys.begin()) return keys.front().value;
    const auto& last = *(next - 1);
    if (next == keys.end()) return last.value;
    return Interpolate<T>(last.value, next->value, Eased(next->ease, (time - last.time) / (next->time - last.time)));
}

}  // namespace Engine
