#pragma once

#include "game/app/DataProvidersLocator.h"
#include "game/battle/configs/CommonData.h"

namespace DataProviders {

/// Settings that apply to every battle.
class CommonDataProvider final : public Engine::Object, public IDataProvider {
public:
    Engine::Task<> InitializeAsync() override;

    int GetConsumingLayerCount() const { return config->ConsumingLayerCount(); }
    int GetDropsPerTurn() const { return config->DropsPerTurn(); }
    bool HasRefreshStacksAfterDrop() const { return config->RefreshStacksAfterDrop(); }
    int TurnTimeSec() const { return config->TurnTimeSec(); }
    int StacksRefreshHardPriceStart() const { return config->StacksRefreshHardPriceStart(); }
    int StacksRefreshHardPriceAdd() const { return config->StacksRefreshHardPriceAdd(); }
    bool ShowChipCounters() const { return config->ShowChipCounters(); }
    int MaxPortalsRegenerationTokens() const { return config->MaxPortalsRegenerationTokens; }
    /// Uses the first or last icon for a phase without one. Null if there are no icons.
    Engine::Ref<Engine::Sprite> GetPortalsPhaseIcon(int phase) const;

private:
    Engine::Ref<const Configs::CommonData> config;
};

}  // namespace DataProviders
