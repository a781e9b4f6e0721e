#pragma once

#include <functional>
#include <string>

/// Reports ids in the loaded assets that are duplicated, blank, or refer to nothing.
void CheckIds(const std::function<void(const std::string& problem)>& report);
