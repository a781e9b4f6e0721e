#pragma once

#include <string>
#include <vector>

/// What would hold a new player for ever, teach something else than was meant, or never come.
std::vector<std::string> FindTutorialProblems();
