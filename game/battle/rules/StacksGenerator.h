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

/// Makes random stacks as its configuration asks for, layer by layer from the top. Without chips to choose from they
/// are empty.
class StacksGenerator final : public Configs::Stacks::IStacksGenerator {
public:
    StacksGenerator(
        Engine::Ref<const Configs::Stacks::StacksGeneratorConfig> config, Configs::Stacks::ChipWeights chipWeights);

    StackInfo GenerateStack(const Configs::Stacks::ExcludeChips& excludeChipsForLayer = {}) override;

private:
    /// The fewest chips that let the stack still reach its minimum, if all layers below get as many as they can.
    int CalcMinLayerChipsCount(int layerIndex, int layersCount, int totalChipsCount) const;
    std::string GetRandomChipId(std::span<const std::string> chips, std::vector<std::string> exclude) const;

    Engine::Ref<const Configs::Stacks::StacksGeneratorConfig> config;
    Configs::Stacks::ChipWeights chipWeights;
};

}  // namespace Contexts::Game::Controllers
