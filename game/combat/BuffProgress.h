#pragma once

#include "engine/objects/Ref.h"
#include "engine/tasks/Task.h"

#include <memory>

namespace Configs::Abilities {
class BuffConfig;
}

namespace Contexts::Game {

class Player;

/// A buff on a player. Whoever needs it shares it: it may leave the player while it still acts.
class BuffProgress final : public std::enable_shared_from_this<BuffProgress> {
public:
    static std::shared_ptr<BuffProgress> Create(
        int grade, float multiplier, Engine::Ref<Player> owner, Engine::Ref<const Configs::Abilities::BuffConfig> buff,
        Engine::Ref<Player> caster);

    /// Who carries it.
    Engine::Ref<Player> Owner() const { return owner; }
    Engine::Ref<const Configs::Abilities::BuffConfig> Buff() const { return buff; }
    int Grade() const { return grade; }
    /// How strongly it was cast.
    float Multiplier() const { return multiplier; }
    /// -1 when it has no end of its own.
    int RemainingStepsCount() const { return remainingStepsCount; }
    Engine::Ref<Player> Caster() const { return caster; }

    /// Tells everybody; a buff without an end stays so.
    void SetRemainingStepsCount(int value);
    void DecRemainingStepsCount() { SetRemainingStepsCount(remainingStepsCount - 1); }
    /// Does what it does each turn; false when that is nothing.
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
