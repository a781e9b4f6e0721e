#pragma once

#include <string>
#include <string_view>
#include <vector>

/// What is wrong with an SVG's text: an end that is missing, paints that it doesn't have, dashes.
std::vector<std::string> FindDrawingProblems(std::string_view svg);
