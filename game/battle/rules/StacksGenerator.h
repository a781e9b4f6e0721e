#pragma once

#include "engine/objects/Ref.h"
#include "game/battle/rules/IStacksGenerator.h"

#include <span>
#include <string>
#include <vector>

namespace Configs::Stacks {
class StacksGeneratorConfig;
}

namespace Contexts::Game::Controllers {

/// Generates random stacks within the limits of its configuration, layer by layer from the top. The stacks are empty if
/// there are no chips to choose from.
class StacksGenerator final : public Configs::Stacks::IStacksGenerator {
public:
    StacksGenerator(
        Engine::Ref<const Configs::Stacks::StacksGeneratorConfig> config, Configs::Stacks::ChipWeights chipWeights);

    StackInfo GenerateStack(const Configs::Stacks::ExcludeChips& excludeChipsForLayer = {}) override;

private:
    /// The fewest chips with which the stack can still reach its minimum, if all layers below are as large as possible.
    int CalcMinLayerChipsCount(int layerIndex, int layersCount, int totalChipsCount) const;
    std::string GetRandomChipId(std::span<const std::string> chips, std::vector<std::string> exclude) const;

    Engine::Ref<const Configs::Stacks::StacksGeneratorConfig> config;
    Configs::Stacks::ChipWeights chipWeights;
};

}  // namespace Contexts::Game::Controllers
