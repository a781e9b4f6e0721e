#include "engine/motion/Curve.h"

#include <algorithm>

namespace Engine {

Curve Curve::Constant(float value) { return Curve({{0, value}}); }

Curve Curve::Line(float fromTime, float fromValue, float toTime, float toValue) {
    const float slope = toTime == fromTime ? 0 : (toValue - fromValue) / (toTime - fromTime);
    return Curve({{fromTime, fromValue, slope, slope}, {toTime, toValue, slope, slope}});
}

float Curve::Evaluate(float time) const {
    if (keys.empty()) return 0;
    const auto right = std::ranges::upper_bound(keys, time, {}, &Keyframe::time);
    if (right == keys.begin()) return right->value;
    const auto& from = *(right - 1);
    if (right == keys.end()) return from.value;

    // Cubic Hermite interpolation.
    const float width = right->time - from.time;
    const float t = (time - from.time) / width;
    const float rest = 1 - t;
    return rest * rest * ((1 + 2 * t) * from.value + t * width * from.outSlope) +
           t * t * ((1 + 2 * rest) * right->value - rest * width * right->inSlope);
}

}  // namespace Engine
