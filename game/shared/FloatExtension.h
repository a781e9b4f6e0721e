#pragma once

#include <string>

namespace FloatExtension {

/// Abbreviates a large number, cut off rather than rounded: 1234 becomes "1.23K".
std::string Convert(float value);

}  // namespace FloatExtension
