/*
 * Converts floats and 64-bit integers to `int`, clamping whatever lies outside its range.
 */
#include "engine/values/Numbers.h"

#include <algorithm>
#include <cmath>
#include <limits>

namespace Engine {

int RoundHalfEven(float value) {
    // This is 2^31, because a float can't hold the largest `int`, 2^31 - 1.
    constexpr float Limit = 2147483648.0f;
    if (std::isnan(value)) return 0;
    if (value >= Limit) return std::numeric_limits<int>::max();
    if (value < -Limit) return std::numeric_limits<int>::min();
    return static_cast<int>(std::nearbyint(value));
}

int ClampToInt(std::int64_t value) {
    using Limits = std::numeric_limits<int>;
    return static_cast<int>(std::clamp<std::int64_t>(value, Limits::min(), Limits::max()));
}

}  // namespace Engine
