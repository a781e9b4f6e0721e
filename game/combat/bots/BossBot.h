#pragma once

#include "game/combat/bots/Bot.h"
#include "game/meta/BossArenaConfig.h"

namespace Contexts::Game {

/// A boss. Instead of dropping stacks, it attacks every few turns, harder with each phase.
class BossBot final : public Bot {
public:
    explicit BossBot(Engine::Ref<const Configs::BossConfig> config);

    Engine::Ref<const Configs::BossConfig> Config() const { return config; }
    /// Turns played so far.
    int TurnCounter = 0;
    /// Turns since the last attack.
    int TurnsSinceAttack() const { return TurnCounter % config->AttackInterval(); }
    /// The damage of the next attack to a player without equipment or buffs.
    int AttackDamage() const;

    // The phase depends on the boss's health and never goes back, even if the boss is healed.
    int CurPhase() const { return curPhase; }
    int CompletedPhases() const { return completedPhases; }
    void UpdatePhase();

    /// Attacks once and waits until the attack has hit.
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
