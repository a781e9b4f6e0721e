/*
 * Loads the chip library into a map by id, from which the other methods answer. The lookups for
 * templates and consume effects go through GetChipData and pass its null on. The weights for
 * random stacks cover only active chips, while validation and the single random draw use the whole
 * catalogue.
 */
#include "game/battle/configs/ChipsDataProvider.h"

#include "engine/frame/Log.h"
#include "framework/assets/DataLoader.h"
#include "game/shared/RandUtils.h"

#include <algorithm>
#include <iterator>
#include <stdexcept>

namespace DataProviders {

using Configs::Chips::ChipData;

Engine::Task<> ChipsDataProvider::InitializeAsync() {
    // Without this, a second initialization would run into its own old ids and throw. Until the
    // config has arrived, lookups find nothing.
    library = {};
    const auto config =
        co_await Orvex::AssetManagement::DataLoader::Singleton()->RequireConfigAsync<Configs::ChipsLibrary>(
            "ChipsLibrary");
    for (const auto& chip : config->Chips()) {
        // try_emplace keeps the first entry, so a duplicate shows as `false`.
        if (!library.try_emplace(chip->Id(), chip).second)
            throw std::invalid_argument("Two chips have the id " + chip->Id());
    }
}

Engine::Ref<const ChipData> ChipsDataProvider::GetChipData(const std::string& id) const {
    const auto found = library.find(id);
    return found == library.end() ? Engine::Ref<const ChipData>() : found->second;
}

Engine::Ref<Contexts::Game::Chip> ChipsDataProvider::GetChipTemplate(const std::string& id) const {
    const auto data = GetChipData(id);
    return data ? data->Template() : Engine::Ref<Contexts::Game::Chip>();
}

Engine::Ref<const ChipConsumeVisualConfig> ChipsDataProvider::GetChipConsumeVisualConfig(const std::string& id) const {
    const auto data = GetChipData(id);
    return data ? data->ConsumeVisualConfig() : Engine::Ref<const ChipConsumeVisualConfig>();
}

bool ChipsDataProvider::CanBeDealt(const Contexts::Game::Controllers::StackInfo& stack) const {
    // An invalid stack is refused without a log entry.
    if (!stack.IsValid()) return false;
    const auto unknown =
        std::ranges::find_if(stack.Layers, [this](const auto& layer) { return !GetChipData(layer.Id); });
    if (unknown == stack.Layers.end()) return true;
    Engine::Log::Error("Chip `" + unknown->Id + "` is not in the catalogue");
    return false;
}

Configs::Stacks::ChipWeights ChipsDataProvider::GetChipWieghts() const {
    Configs::Stacks::ChipWeights weights;
    for (const auto& [id, chip] : library) {
        // Inactive chips are left out here but stay in the library, so stacks that contain them
        // still pass CanBeDealt.
        if (chip->IsActive()) weights.emplace_back(id, 1.0f);
    }
    return weights;
}

Engine::Ref<const ChipData> ChipsDataProvider::GetRandomChipData() const {
    if (library.empty()) return {};
    // The index has to stay below the size, since end() can't be dereferenced.
    const int index = RandUtils::RangeExclusiveMax(0, static_cast<int>(library.size()));
    return std::next(library.begin(), index)->second;
}

}  // namespace DataProviders
