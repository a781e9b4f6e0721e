#pragma once

#include "engine/values/OrderedMap.h"
#include "game/app/DataProvidersLocator.h"
#include "game/battle/configs/ChipsLibrary.h"
#include "game/battle/rules/IStacksGenerator.h"

#include <string>

namespace DataProviders {

/// The catalogue of chips. What asks for an unknown id gets none.
class ChipsDataProvider final : public Engine::Object, public IDataProvider {
public:
    using Library = Engine::OrderedMap<std::string, Engine::Ref<const Configs::Chips::ChipData>>;

    Engine::Task<> InitializeAsync() override;

    Engine::Ref<const Configs::Chips::ChipData> GetChipData(const std::string& id) const;
    Engine::Ref<Contexts::Game::Chip> GetChipTemplate(const std::string& id) const;
    Engine::Ref<const ChipConsumeVisualConfig> GetChipConsumeVisualConfig(const std::string& id) const;
    /// Whether a stack can be seen and dropped. The log tells of a chip that is not in the catalogue.
    bool CanBeDealt(const Contexts::Game::Controllers::StackInfo& stack) const;
    /// The colours that turn up in random stacks, all equally likely.
    Configs::Stacks::ChipWeights GetChipWieghts() const;
    /// Any colour.
    Engine::Ref<const Configs::Chips::ChipData> GetRandomChipData() const;
    const Library& GetAllChipData() const { return library; }

private:
    Library library;
};

}  // namespace DataProviders
