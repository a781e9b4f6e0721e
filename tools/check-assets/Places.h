#pragma once

#include <string>
#include <string_view>
#include <vector>

/// The places of a ".texts" table that nobody may fill: all but {Value} and those that its comments explain.
std::vector<std::string> FindUnknownPlaces(std::string_view table);
