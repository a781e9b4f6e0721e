/*
 * Draws a random number of layers, then a size and a chip id for each, and collects them as single
 * chips from the top down. That flat list serves both to work out how many chips are still needed
 * and to see which ids were used before. `FromChips` finally groups it into layers, so
 * neighbouring layers that drew the same id become one.
 */
#include "game/battle/rules/StacksGenerator.h"

#include "engine/frame/Log.h"
#include "engine/values/Format.h"
#include "game/battle/configs/StacksGeneratorConfig.h"
#include "game/shared/RandUtils.h"

#include <algorithm>
#include <stdexcept>

namespace Contexts::Game::Controllers {

using Configs::Stacks::ChipsRepeatRestriction;

StacksGenerator::StacksGenerator(
    Engine::Ref<const Configs::Stacks::StacksGeneratorConfig> config, Configs::Stacks::ChipWeights chipWeights)
    : config(config), chipWeights(std::move(chipWeights)) {
    // `this->` matters here: the parameter of the same name has already been moved from.
    if (this->chipWeights.empty()) Engine::Log::Error(config->Name() + ": there are no chips to make stacks of");
}

StackInfo StacksGenerator::GenerateStack(const Configs::Stacks::ExcludeChips& excludeChipsForLayer) {
    if (chipWeights.empty()) return {};
    std::vector<std::string> chips;
    const int layersCount = RandUtils::RangeInclusive(config->LayersMin(), config->LayersMax());
    for (int layer = 0; layer < layersCount; ++layer) {
        const int randomCount = RandUtils::RangeInclusive(config->LayerChipsMin(), config->LayerChipsMax());
        const int minCount = CalcMinLayerChipsCount(layer, layersCount, static_cast<int>(chips.size()));
        auto exclude = excludeChipsForLayer ? excludeChipsForLayer(layer) : std::vector<std::string>();
        // The minimum is negative while the layers below can still supply enough chips, hence the
        // 0. The id is drawn before the list grows, so the span passed to `GetRandomChipId` stays
        // valid while it is used.
        chips.insert(
            chips.end(), static_cast<std::size_t>(std::max({randomCount, minCount, 0})),
            GetRandomChipId(chips, std::move(exclude)));
    }
    return StackInfo::FromChips(chips);
}

// With a total of at least 10, at most 4 chips a layer and 3 layers, the first layer needs 10 - 8
// - 0 = 2 chips. If it gets just 2, the second needs 10 - 4 - 2 = 4 and the last 10 - 0 - 6 = 4.
int StacksGenerator::CalcMinLayerChipsCount(int layerIndex, int layersCount, int totalChipsCount) const {
    return config->TotalChipsMin().value_or(0) + config->LayerChipsMax() * (layerIndex - layersCount + 1) -
           totalChipsCount;
}

std::string StacksGenerator::GetRandomChipId(
    std::span<const std::string> chips, std::vector<std::string> exclude) const {
    switch (config->ChipsRepeat()) {
        case ChipsRepeatRestriction::DissallowAny:
            exclude.insert(exclude.end(), chips.begin(), chips.end());
            break;
        case ChipsRepeatRestriction::DissallowOnlyNext:
            // Chips are added from the top down, so the last one belongs to the layer directly
            // above.
            if (!chips.empty()) exclude.push_back(chips.back());
            break;
        case ChipsRepeatRestriction::AllowAny:
            break;
        default:
            throw std::logic_error(Engine::Format(
                "{0}: chipsRepeat {1} is not implemented", config->Name(), static_cast<int>(config->ChipsRepeat())));
    }
    const auto weight = [&exclude](const auto& chip) {
        // Excluded chips keep their place in the list but weigh 0 in the draw.
        return std::ranges::find(exclude, chip.first) == exclude.end() ? chip.second : 0.0f;
    };
    return RandUtils::GetRandomItem(chipWeights, weight).first;
}

}  // namespace Contexts::Game::Controllers
