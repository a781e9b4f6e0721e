#pragma once

#include <string>

namespace UI {

/// "12 480", but "1240": up to four digits are read at a glance.
std::string SpacedNumber(int value);

}  // namespace UI
