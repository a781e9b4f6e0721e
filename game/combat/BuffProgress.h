#pragma once

#include "engine/objects/Ref.h"
#include "engine/tasks/Task.h"

#include <memory>

namespace Configs::Abilities {
class BuffConfig;
}

namespace Contexts::Game {

class Player;

/// A buff on a player. Ownership is shared, because the buff may be removed from the player while it is still acting.
class BuffProgress final : public std::enable_shared_from_this<BuffProgress> {
public:
    static std::shared_ptr<BuffProgress> Create(
        int grade, float multiplier, Engine::Ref<Player> owner, Engine::Ref<const Configs::Abilities::BuffConfig> buff,
        Engine::Ref<Player> caster);

    /// The player who has the buff.
    Engine::Ref<Player> Owner() const { return owner; }
    Engine::Ref<const Configs::Abilities::BuffConfig> Buff() const { return buff; }
    int Grade() const { return grade; }
    /// The strength with which the buff was cast.
    float Multiplier() const { return multiplier; }
    /// -1 for a buff without a time limit.
    int RemainingStepsCount() const { return remainingStepsCount; }
    Engine::Ref<Player> Caster() const { return caster; }

    /// Publishes the change. Does nothing for a buff without a time limit.
    void SetRemainingStepsCount(int value);
    void DecRemainingStepsCount() { SetRemainingStepsCount(remainingStepsCount - 1); }
    /// Applies the buff's effect of one turn. Returns false if it has none.
    Engine::Task<bool> TryApply();

private:
    BuffProgress() = default;
    static Engine::Task<bool> Apply(std::shared_ptr<BuffProgress> progress);

    Engine::Ref<Player> owner;
    Engine::Ref<const Configs::Abilities::BuffConfig> buff;
    int grade = 0;
    float multiplier = 0;
    int remainingStepsCount = -1;
    Engine::Ref<Player> caster;
};

}  // namespace Contexts::Game
