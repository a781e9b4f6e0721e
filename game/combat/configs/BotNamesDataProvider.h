#pragma once

#include "game/app/DataProvidersLocator.h"
#include "game/combat/configs/BotNamesConfig.h"

#include <string>
#include <vector>

namespace DataProviders {

class BotNamesDataProvider final : public Engine::Object, public IDataProvider {
public:
    Engine::Task<> InitializeAsync() override;

    Engine::Ref<const Configs::BotNamesConfig> GetData() const { return data; }
    /// Without a name when there are none.
    Configs::BotName GetRandomEntry() const;
    /// All names in any order, for rivals who meet: no two of them should be called alike.
    std::vector<std::string> GetShuffledNames() const;

private:
    Engine::Ref<const Configs::BotNamesConfig> data;
};

}  // namespace DataProviders
