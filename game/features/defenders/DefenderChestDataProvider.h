/*
 * Gives access to the loaded chest configuration. `GetData` dereferences what `InitializeAsync`
 * stored, so that task has to finish first.
 */
#pragma once

#include "game/app/DataProvidersLocator.h"
#include "game/features/defenders/DefenderChestConfig.h"

namespace DataProviders {

class DefenderChestDataProvider final : public Engine::Object, public IDataProvider {
public:
    Engine::Task<> InitializeAsync() override;

    const Configs::DefenderChestConfig& GetData() const { return *data; }

private:
    Engine::Ref<const Configs::DefenderChestConfig> data;
};

}  // namespace DataProviders
