#pragma once

#include <string>

namespace UI {

/// "12 480"
std::string SpacedNumber(int value);

}  // namespace UI
