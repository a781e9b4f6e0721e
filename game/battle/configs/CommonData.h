#pragma once

#include "engine/assets/Asset.h"
#include "engine/drawing/Sprite.h"

#include <vector>

#include <boost/describe/class.hpp>

namespace Configs {

/// The numbers that hold in every battle.
class CommonData final : public Engine::Asset {
public:
    /// So many equal chips on top of a cell are consumed; as many charge an ability.
    int ConsumingLayerCount() const { return consumingLayerCount; }
    int DropsPerTurn() const { return dropsPerTurn; }
    /// A new hand every turn, instead of when the old one is empty.
    bool RefreshStacksAfterDrop() const { return refreshStacksAfterDrop; }
    int TurnTimeSec() const { return turnTimeSec; }
    int StacksRefreshHardPriceStart() const { return stacksRefreshHardPriceStart; }
    int StacksRefreshHardPriceAdd() const { return stacksRefreshHardPriceAdd; }
    bool ShowChipCounters() const { return showChipCounters; }

    /// So many portal tokens come back with time.
    int MaxPortalsRegenerationTokens = 0;
    /// One for each phase of a boss.
    std::vector<Engine::Ref<Engine::Sprite>> PortalsPhasesIcons;

protected:
    void OnLoaded() override;

private:
    int consumingLayerCount = 0;
    int dropsPerTurn = 0;
    bool refreshStacksAfterDrop = false;
    int turnTimeSec = 60;
    int stacksRefreshHardPriceStart = 3;
    int stacksRefreshHardPriceAdd = 1;
    bool showChipCounters = false;

    BOOST_DESCRIBE_CLASS(
        CommonData, (Engine::Asset), (MaxPortalsRegenerationTokens, PortalsPhasesIcons), (),
        (consumingLayerCount, dropsPerTurn, refreshStacksAfterDrop, turnTimeSec, stacksRefreshHardPriceStart,
         stacksRefreshHardPriceAdd, showChipCounters))
};

}  // namespace Configs
