#pragma once

#include <string>
#include <vector>

/// Returns the assets that the game never uses: neither the code nor any asset in use names them.
std::vector<std::string> FindUnusedAssets();
