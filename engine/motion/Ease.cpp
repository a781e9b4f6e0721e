#include "engine/motion/Ease.h"

#include <cmath>
#include <numbers>

namespace Engine {
namespace {

constexpr float Pi = std::numbers::pi_v<float>;

// Each family has one function, its "In". "Out" is the same reversed, "InOut" joins the two.

float Power(float t, int exponent) {
    float result = t;
    for (int i = 1; i < exponent; ++i) result *= t;
    return result;
}

float Back(float t) {
    constexpr float Overshoot = 1.70158f;  // overshoots by a tenth
    return t * t * ((Overshoot + 1) * t - Overshoot);
}

float Elastic(float t) {
    constexpr float Period = 0.3f;
    if (t <= 0 || t >= 1) return t;
    return -std::exp2(10 * (t - 1)) * std::sin((t - 1 - Period / 4) * 2 * Pi / Period);
}

float Bounce(float t) {
    // Each hop is twice as long as the one before; the last one is the highest.
    const float left = 1 - t;
    constexpr float Unit = 1 / 2.75f;
    constexpr float Steep = 7.5625f;
    const auto hop = [&](float middle, float low) { return 1 - (Steep * (left - middle) * (left - middle) + low); };
    if (left < Unit) return hop(0, 0);
    if (left < 2 * Unit) return hop(1.5f * Unit, 0.75f);
    if (left < 2.5f * Unit) return hop(2.25f * Unit, 0.9375f);
    return hop(2.625f * Unit, 0.984375f);
}

float EaseIn(int family, float t) {
    switch (family) {
        case 0:
            return 1 - std::cos(t * Pi / 2);
        case 1:
        case 2:
        case 3:
        case 4:
            return Power(t, family + 1);
        case 5:
            return t <= 0 ? 0 : std::exp2(10 * (t - 1));
        case 6:
            return 1 - std::sqrt(std::max(0.0f, 1 - t * t));
        case 7:
            return Back(t);
        case 8:
            return Elastic(t);
        default:
            return Bounce(t);
    }
}

}  // namespace

float Eased(Ease ease, float t) {
    if (ease == Ease::Linear) return t;
    const int index = static_cast<int>(ease) - 1;
    const int family = index / 3;
    switch (index % 3) {
        case 0:
            return EaseIn(family, t);
        case 1:
            return 1 - EaseIn(family, 1 - t);
        default:
            return t < 0.5f ? EaseIn(family, t * 2) / 2 : 1 - EaseIn(family, 2 - t * 2) / 2;
    }
}

}  // namespace Engine
