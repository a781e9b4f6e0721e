#pragma once

#include <string>
#include <string_view>
#include <vector>

/// Finds mistakes in an SVG file: broken XML, unknown colours and gradients, and dashed lines, which aren't supported.
std::vector<std::string> FindDrawingProblems(std::string_view svg);
