#pragma once

#include <string>
#include <vector>

/// Finds mistakes that would block a tutorial, change what it teaches, or keep it from ever starting.
std::vector<std::string> FindTutorialProblems();
