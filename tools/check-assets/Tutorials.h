#pragma once

#include <string>
#include <vector>

/// What would hold a new player for ever, or teach something else than was meant.
std::vector<std::string> FindTutorialProblems();
