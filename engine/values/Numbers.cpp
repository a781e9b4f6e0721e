#include "engine/values/Numbers.h"

#include <cmath>
#include <limits>

namespace Engine {

int RoundHalfEven(float value) {
    constexpr float Limit = 2147483648.0f;
    if (std::isnan(value)) return 0;
    if (value >= Limit) return std::numeric_limits<int>::max();
    if (value < -Limit) return std::numeric_limits<int>::min();
    return static_cast<int>(std::nearbyint(value));
}

}  // namespace Engine
