#pragma once

#include "game/meta/BossArenaConfig.h"

#include <string>
#include <vector>

namespace Configs {

enum class PvERewardState {
    Uncompleted = 0,
    Completed = 1,  ///< in the fight that has just ended
    Received = 2,   ///< an earlier fight has paid for it
};

/// The reward for one phase of a boss.
struct PvERewardData {
    int Index = 0;
    std::string Id;  ///< of a currency or a card
    int Count = 0;
    float PhaseHp = 0;
    PvERewardState State = PvERewardState::Uncompleted;
};

/// Returns one entry for each phase of the arena's boss.
std::vector<PvERewardData> ListPhaseRewards(
    const BossArenaConfig& arena, int grade, int receivedPhases, int completedPhases = 0);

}  // namespace Configs
