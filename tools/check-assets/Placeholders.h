#pragma once

#include <string>
#include <string_view>
#include <vector>

/// Finds placeholders in a ".texts" table that the game may never fill: all but {Value} and those that the table's
/// comments explain.
std::vector<std::string> FindUnknownPlaceholders(std::string_view table);
