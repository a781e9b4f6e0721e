#pragma once

#include "engine/assets/Asset.h"
#include "engine/drawing/Sprite.h"

#include <vector>

#include <boost/describe/class.hpp>

namespace Configs {

/// Settings that apply to every battle.
class CommonData final : public Engine::Asset {
public:
    /// The number of equal chips on top of a cell at which they are consumed. As many charge a spell.
    int ConsumingLayerCount() const { return consumingLayerCount; }
    int DropsPerTurn() const { return dropsPerTurn; }
    /// Whether each turn begins with a new hand. Otherwise one is dealt only if too few stacks are left for a turn.
    bool RefreshStacksAfterDrop() const { return refreshStacksAfterDrop; }
    int TurnTimeSec() const { return turnTimeSec; }
    int StacksRefreshHardPriceStart() const { return stacksRefreshHardPriceStart; }
    int StacksRefreshHardPriceAdd() const { return stacksRefreshHardPriceAdd; }
    bool ShowChipCounters() const { return showChipCounters; }

    /// Portal tokens regenerate up to this number.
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
