#pragma once

#include <algorithm>

#include <glm/common.hpp>
#include <glm/vec4.hpp>

namespace Orvex::Core::Extensions {

/// Functions that return a modified copy of a colour (red, green, blue, alpha; usually 0 to 1). Results aren't clamped.
inline namespace ColorExtensions {

using Color = glm::vec4;

inline Color AddRGB(Color color, float r, float g, float b) { return color + Color(r, g, b, 0); }
inline Color AddRed(Color color, float value) { return AddRGB(color, value, 0, 0); }
inline Color AddGreen(Color color, float value) { return AddRGB(color, 0, value, 0); }
inline Color AddBlue(Color color, float value) { return AddRGB(color, 0, 0, value); }
inline Color AddAlpha(Color color, float value) { return color + Color(0, 0, 0, value); }

inline Color SetRGB(Color color, float r, float g, float b) { return {r, g, b, color.a}; }
inline Color SetRed(Color color, float value) { return {value, color.g, color.b, color.a}; }
inline Color SetGreen(Color color, float value) { return {color.r, value, color.b, color.a}; }
inline Color SetBlue(Color color, float value) { return {color.r, color.g, value, color.a}; }
inline Color SetAlpha(Color color, float value) { return {color.r, color.g, color.b, value}; }

inline Color MultRGB(Color color, float r, float g, float b) { return color * Color(r, g, b, 1); }
inline Color MultRed(Color color, float value) { return MultRGB(color, value, 1, 1); }
inline Color MultGreen(Color color, float value) { return MultRGB(color, 1, value, 1); }
inline Color MultBlue(Color color, float value) { return MultRGB(color, 1, 1, value); }
inline Color MultAlpha(Color color, float value) { return color * Color(1, 1, 1, value); }

/// Blends towards opaque white; `value` is clamped to 0..1.
inline Color Lighter(Color color, float value) { return glm::mix(color, Color(1), std::clamp(value, 0.0f, 1.0f)); }
/// Blends towards opaque black: alpha rises too, so that whatever shows through darkens as well.
inline Color Darker(Color color, float value) {
    return glm::mix(color, Color(0, 0, 0, 1), std::clamp(value, 0.0f, 1.0f));
}

}  // namespace ColorExtensions

}  // namespace Orvex::Core::Extensions
