#pragma once

#include <string>
#include <vector>

/// Finds mistakes in the loaded assets that players would run into: rewards unknown to the wallet, products missing
/// from the store, events that never begin, cards missing from a list, tables that don't match their card's grades,
/// stacks outside the board, levels that don't ascend.
std::vector<std::string> FindContentProblems();
