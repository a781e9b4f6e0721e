#pragma once

#include "game/combat/configs/ImpactionConfig.h"
#include "game/meta/ArenaConfig.h"
#include "game/shared/Lists.h"

#include <algorithm>

namespace Configs {

/// A phase of a boss fight. It ends once the boss's health, as a fraction of its maximum, falls to the threshold.
struct BossPhaseConfig {
    float HealthThreshold = 0;
    float ImpactionMultiplier = 0;  ///< applied to the boss's attacks
};
BOOST_DESCRIBE_STRUCT(BossPhaseConfig, (), (HealthThreshold, ImpactionMultiplier))

/// A boss at one of its grades: each defeat raises it to the next.
class BossConfig final : public BotConfig {
public:
    /// Its one attack.
    Engine::Ref<Abilities::ImpactionConfig> Impaction() const { return impaction; }
    /// The number of turns from one attack to the next.
    int AttackInterval() const { return std::max(attackInterval, 1); }
    /// The boss's might, as shown to players.
    const std::string& Power() const { return power; }
    Engine::Ref<Engine::Sprite> Avatar() const { return avatar; }

    std::string FindProblem() const;

protected:
    void OnLoaded() override;

private:
    Engine::Ref<Abilities::ImpactionConfig> impaction;
    int attackInterval = 1;
    std::string power;
    Engine::OptionalRef<Engine::Sprite> avatar;

    BOOST_DESCRIBE_CLASS(BossConfig, (BotConfig), (), (), (impaction, attackInterval, power, avatar))
};

/// The rewards for a boss's phases.
class BossRewardsConfig final : public Engine::Asset {
public:
    const std::vector<PredefinedRewardInfo>& PhasesRewards() const { return phasesRewards; }
    /// Paid for a phase whose reward the last fight has already brought.
    const std::optional<PredefinedRewardInfo>& ConsolationReward() const { return consolationReward; }
    /// Returns zero coins for a phase without a reward.
    PredefinedRewardInfo GetPhaseReward(int phase) const;

private:
    std::vector<PredefinedRewardInfo> phasesRewards;
    std::optional<PredefinedRewardInfo> consolationReward;

    BOOST_DESCRIBE_CLASS(BossRewardsConfig, (Engine::Asset), (), (), (phasesRewards, consolationReward))
};

/// The arena of one boss, with the boss's phases, grades and rewards.
class BossArenaConfig final : public ArenaConfig {
public:
    CharacterVariant BossArenaCharacter = CharacterVariant::CharFemale;
    int PortalEntryTokensPrice = 1;

    /// The phases in the order in which they are reached. Phase indexes always refer to this order.
    std::vector<BossPhaseConfig> Phases() const;
    /// The boss by the number of its defeats; the last entry serves for all further ones.
    const std::vector<Engine::Ref<const BossConfig>>& BossGrades() const { return bossGrades; }
    /// Returns the rewards for a grade; past the end, the last ones.
    Engine::Ref<const BossRewardsConfig> GetRewardConfig(int grade) const;

    /// Returns the phase of a boss with this fraction of its health; 0 once all phases are completed.
    int GetSuitablePhaseIndex(float healthFraction) const;
    int GetCompletedPhasesCount(float healthFraction) const;

private:
    std::vector<BossPhaseConfig> phases;
    std::vector<Engine::Ref<const BossConfig>> bossGrades;
    std::vector<Engine::Ref<const BossRewardsConfig>> gradeRewards;

    BOOST_DESCRIBE_CLASS(
        BossArenaConfig, (ArenaConfig), (BossArenaCharacter, PortalEntryTokensPrice), (),
        (phases, bossGrades, gradeRewards))
};

/// The arenas of all bosses. Saved records refer to them by index.
class BossArenasLibrary final : public Engine::Asset {
public:
    const std::vector<Engine::Ref<BossArenaConfig>>& Arenas() const { return arenas; }
    /// Returns -1 if the arena isn't in the list.
    int GetIndex(const Engine::Ref<const BossArenaConfig>& arena) const { return GameUtils::IndexOf(arenas, arena); }

private:
    std::vector<Engine::Ref<BossArenaConfig>> arenas;

    BOOST_DESCRIBE_CLASS(BossArenasLibrary, (Engine::Asset), (), (), (arenas))
};

}  // namespace Configs
