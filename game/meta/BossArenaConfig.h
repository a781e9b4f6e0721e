#pragma once

#include "game/combat/configs/ImpactionConfig.h"
#include "game/meta/ArenaConfig.h"
#include "game/shared/Lists.h"

#include <algorithm>

namespace Configs {

/// A boss is in this phase while its health, as a share of the whole, is at or below the threshold.
struct BossPhaseConfig {
    float HealthThreshold = 0;
    float ImpactionMultiplier = 0;  ///< for the strength of its attacks
};
BOOST_DESCRIBE_STRUCT(BossPhaseConfig, (), (HealthThreshold, ImpactionMultiplier))

/// A boss as it is after so many defeats.
class BossConfig final : public BotConfig {
public:
    /// Its one attack.
    Engine::Ref<Abilities::ImpactionConfig> Impaction() const { return impaction; }
    /// It attacks every so many turns.
    int AttackInterval() const { return std::max(attackInterval, 1); }
    /// Its might; as it is shown.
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

/// What a boss's phases bring.
class BossRewardsConfig final : public Engine::Asset {
public:
    const std::vector<PredefinedRewardInfo>& PhasesRewards() const { return phasesRewards; }
    /// For a phase that the last fight has paid for already.
    const std::optional<PredefinedRewardInfo>& ConsolationReward() const { return consolationReward; }
    /// No coins at all for a phase without a reward.
    PredefinedRewardInfo GetPhaseReward(int phase) const;

private:
    std::vector<PredefinedRewardInfo> phasesRewards;
    std::optional<PredefinedRewardInfo> consolationReward;

    BOOST_DESCRIBE_CLASS(BossRewardsConfig, (Engine::Asset), (), (), (phasesRewards, consolationReward))
};

/// Where one boss is fought, and what it is each time.
class BossArenaConfig final : public ArenaConfig {
public:
    CharacterVariant BossArenaCharacter = CharacterVariant::CharFemale;
    int PortalEntryTokensPrice = 1;

    /// In the order in which they are reached. Their indexes mean this order everywhere.
    std::vector<BossPhaseConfig> Phases() const;
    /// One for each time that it was beaten; the last one serves from then on.
    const std::vector<Engine::Ref<const BossConfig>>& BossGrades() const { return bossGrades; }
    /// The same for what its phases bring.
    Engine::Ref<const BossRewardsConfig> GetRewardConfig(int grade) const;

    /// The phase that a boss with this share of its health is in.
    int GetSuitablePhaseIndex(float health) const;
    int GetCompletedPhasesCount(float health) const;

private:
    std::vector<BossPhaseConfig> phases;
    std::vector<Engine::Ref<const BossConfig>> bossGrades;
    std::vector<Engine::Ref<const BossRewardsConfig>> gradeRewards;

    BOOST_DESCRIBE_CLASS(
        BossArenaConfig, (ArenaConfig), (BossArenaCharacter, PortalEntryTokensPrice), (),
        (phases, bossGrades, gradeRewards))
};

/// All bosses. Their places in it are what records know them by.
class BossArenasLibrary final : public Engine::Asset {
public:
    const std::vector<Engine::Ref<BossArenaConfig>>& Arenas() const { return arenas; }
    /// -1 when it isn't there.
    int GetIndex(const Engine::Ref<const BossArenaConfig>& arena) const { return GameUtils::IndexOf(arenas, arena); }

private:
    std::vector<Engine::Ref<BossArenaConfig>> arenas;

    BOOST_DESCRIBE_CLASS(BossArenasLibrary, (Engine::Asset), (), (), (arenas))
};

}  // namespace Configs
