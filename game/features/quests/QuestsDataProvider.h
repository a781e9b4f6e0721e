/*
 * Holds the quest configuration for other code to read. `GetData` dereferences what
 * `InitializeAsync` stores, so that task must finish first.
 */
#pragma once

#include "game/app/DataProvidersLocator.h"
#include "game/features/quests/QuestsConfig.h"

namespace DataProviders {

class QuestsDataProvider final : public Engine::Object, public IDataProvider {
public:
    Engine::Task<> InitializeAsync() override;

    const Configs::Quests::QuestsConfig& GetData() const { return *data; }

private:
    Engine::Ref<const Configs::Quests::QuestsConfig> data;
};

}  // namespace DataProviders
