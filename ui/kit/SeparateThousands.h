#pragma once

#include <string>

namespace UI {

/// Separates the thousands of numbers with five or more digits: "12 480", but "1240".
std::string SeparateThousands(int value);

}  // namespace UI
