#pragma once

#include <functional>
#include <string>

/// Looks through everything that is loaded for ids that stand twice, are blank, or that nothing has.
void CheckIds(const std::function<void(const std::string& problem)>& report);
