#pragma once

#include "game/battle/rules/StackInfo.h"

#include <functional>
#include <string>
#include <utility>
#include <vector>

namespace Configs::Stacks {

/// Chips with their weights for random draws, in the order of the catalogue.
using ChipWeights = std::vector<std::pair<std::string, float>>;
/// The ids that a layer must avoid; 0 is the top layer.
using ExcludeChips = std::function<std::vector<std::string>(int layerIndex)>;

/// Makes stacks for the hand and the board.
class IStacksGenerator {
public:
    virtual ~IStacksGenerator() = default;
    virtual Contexts::Game::Controllers::StackInfo GenerateStack(const ExcludeChips& excludeChipsForLayer = {}) = 0;
};

}  // namespace Configs::Stacks
