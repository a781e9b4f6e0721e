/*
 * Builds a generator that gets a pointer to this config for its limits and takes over the weights.
 */
#include "game/battle/configs/StacksGeneratorConfig.h"

#include "game/battle/rules/StacksGenerator.h"

namespace Configs::Stacks {

std::unique_ptr<IStacksGenerator> StacksGeneratorConfig::CreateStacksGenerator(ChipWeights chipWeights) const {
    return std::make_unique<Contexts::Game::Controllers::StacksGenerator>(this, std::move(chipWeights));
}

}  // namespace Configs::Stacks
