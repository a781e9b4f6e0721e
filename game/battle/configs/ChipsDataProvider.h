#pragma once

#include "engine/values/OrderedMap.h"
#include "game/app/DataProvidersLocator.h"
#include "game/battle/configs/ChipsLibrary.h"
#include "game/battle/rules/IStacksGenerator.h"

#include <string>

namespace DataProviders {

/// The catalogue of chips. Returns null for an unknown id.
class ChipsDataProvider final : public Engine::Object, public IDataProvider {
public:
    using Library = Engine::OrderedMap<std::string, Engine::Ref<const Configs::Chips::ChipData>>;

    Engine::Task<> InitializeAsync() override;

    Engine::Ref<const Configs::Chips::ChipData> GetChipData(const std::string& id) const;
    Engine::Ref<Contexts::Game::Chip> GetChipTemplate(const std::string& id) const;
    Engine::Ref<const ChipConsumeVisualConfig> GetChipConsumeVisualConfig(const std::string& id) const;
    /// Whether the stack is valid and all its chips are in the catalogue. Logs the first one that isn't.
    bool CanBeDealt(const Contexts::Game::Controllers::StackInfo& stack) const;
    /// The colours that random stacks consist of, all with the same weight.
    Configs::Stacks::ChipWeights GetChipWieghts() const;
    /// Any colour, even one that random stacks don't contain. Null if the catalogue is empty.
    Engine::Ref<const Configs::Chips::ChipData> GetRandomChipData() const;
    const Library& GetAllChipData() const { return library; }

private:
    Library library;
};

}  // namespace DataProviders
