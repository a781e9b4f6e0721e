#include "game/meta/BossArenaConfig.h"

#include "engine/frame/Log.h"
#include "engine/values/Format.h"
#include "game/meta/Currency.h"

#include <algorithm>

namespace Configs {

std::string BossConfig::FindProblem() const { return attackInterval < 1 ? "attackInterval: it is below 1" : ""; }

void BossConfig::OnLoaded() {
    if (attackInterval < 1) Engine::Log::Error(Engine::Format("{0}: {1}", Name(), FindProblem()));
}

PredefinedRewardInfo BossRewardsConfig::GetPhaseReward(int phase) const {
    return GameUtils::AtIndexOrDefault(phasesRewards, phase, {.Variant = Wallet::Currency::Soft, .Count = 0});
}

std::vector<BossPhaseConfig> BossArenaConfig::Phases() const {
    std::vector<BossPhaseConfig> ordered;
    for (const auto& phase : phases) {
        const auto isHigher = [](float threshold, const auto& other) { return threshold > other.HealthThreshold; };
        ordered.insert(std::upper_bound(ordered.begin(), ordered.end(), phase.HealthThreshold, isHigher), phase);
    }
    return ordered;
}

Engine::Ref<const BossRewardsConfig> BossArenaConfig::GetRewardConfig(int grade) const {
    return GameUtils::AtIndexOrLast(gradeRewards, grade);
}

int BossArenaConfig::GetSuitablePhaseIndex(float healthFraction) const {
    const int completed = GetCompletedPhasesCount(healthFraction);
    return completed < static_cast<int>(phases.size()) ? completed : 0;
}

int BossArenaConfig::GetCompletedPhasesCount(float healthFraction) const {
    return static_cast<int>(
        std::ranges::count_if(phases, [=](const auto& phase) { return phase.HealthThreshold >= healthFraction; }));
}

}  // namespace Configs
