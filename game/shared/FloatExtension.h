#pragma once

#include <string>

namespace FloatExtension {

/// A large number in short, cut and not rounded: 1234 gives "1.23K".
std::string Convert(float value);

}  // namespace FloatExtension
