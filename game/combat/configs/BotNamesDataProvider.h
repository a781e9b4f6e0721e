#pragma once

#include "game/app/DataProvidersLocator.h"
#include "game/combat/configs/BotNamesConfig.h"

#include <string>

namespace DataProviders {

class BotNamesDataProvider final : public Engine::Object, public IDataProvider {
public:
    Engine::Task<> InitializeAsync() override;

    Engine::Ref<const Configs::BotNamesConfig> GetData() const { return data; }
    /// Returns an entry without a name if there are none.
    Configs::BotName GetRandomEntry() const;
    std::string GetRandomName() const { return GetRandomEntry().Name; }

private:
    Engine::Ref<const Configs::BotNamesConfig> data;
};

}  // namespace DataProviders
