#pragma once

#include "game/combat/bots/Bot.h"
#include "game/meta/BossArenaConfig.h"

namespace Contexts::Game {

/// A boss: it drops nothing, but strikes every few turns, and the harder the more of its phases are over.
class BossBot final : public Bot {
public:
    explicit BossBot(Engine::Ref<const Configs::BossConfig> config);

    Engine::Ref<const Configs::BossConfig> Config() const { return config; }
    /// The turns that it has had.
    int TurnCounter = 0;
    /// Its turns since the last attack.
    int TurnsSinceAttack() const { return TurnCounter % config->AttackInterval(); }
    /// What its next attack would take from who wears and carries nothing.
    int AttackDamage() const;

    // By its health, and never back, however much of that returns.
    int CurPhase() const { return curPhase; }
    int CompletedPhases() const { return completedPhases; }
    void UpdatePhase();

    /// Ends when its one attack has hit.
    Engine::Task<> ProcessAttack();

private:
    void ChangePhase(int phase);
    int Grade() const;
    float AttackMultiplier() const;

    Engine::Ref<const Configs::BossConfig> config;
    int curPhase = 0;
    int completedPhases = 0;
};

}  // namespace Contexts::Game
