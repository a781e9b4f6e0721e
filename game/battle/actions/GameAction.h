#pragma once

#include "engine/tasks/Task.h"
#include "framework/outline/StateAction.h"
#include "game/battle/GameStateMachineBlackboard.h"
#include "game/combat/Player.h"

#include <memory>
#include <string_view>

namespace Contexts::Game::Actions {

/// The events with which actions request the next stage. `GameController::CreateStateMachine` defines where they lead.
namespace Events {
inline constexpr std::string_view Entry = "Entry";
inline constexpr std::string_view SetupTurn = "SetupTurn";
inline constexpr std::string_view BossTurn = "BossTurn";
inline constexpr std::string_view BuffProcessing = "BuffProcessing";
inline constexpr std::string_view GridSpawn = "GridSpawn";
inline constexpr std::string_view GridCleanup = "GridCleanup";
inline constexpr std::string_view BattleCompletion = "BattleCompletion";
inline constexpr std::string_view Result = "Result";
inline constexpr std::string_view BuffDecStep = "BuffDecStep";
inline constexpr std::string_view TurnProccessing = "TurnProccessing";
}  // namespace Events

/// A piece of work in one stage of a battle.
///
/// Long work, such as a pass over the board, starts in `Enter` and runs to its end, even if the battle is decided
/// meanwhile and the stage is left. By then, it no longer affects the battle. Make its task a member function of the
/// action, so that it ends quietly when the player leaves the battle.
class GameAction : public Orvex::Outline::StateAction {
public:
    using Blackboard = std::shared_ptr<Controllers::GameStateMachineBlackboard>;
    explicit GameAction(Blackboard blackboard) : blackboard(std::move(blackboard)) {}

protected:
    /// Finishes the action, or fires `event`, once `task` has ended. If `task` fails, that is logged and the battle
    /// goes on: one broken asset must not freeze a duel.
    void FinishAfter(Engine::AnyTask task, std::string_view event = {}) { FinishAfterAsync(task, event).Forget(); }

    bool IsBossFight() const { return blackboard->GameMode == Controllers::GameMode::PvE; }
    bool IsBossTurn() const { return IsBossFight() && blackboard->CurrentPlayer == blackboard->RemotePlayer; }

    Blackboard blackboard;

private:
    Engine::Task<> FinishAfterAsync(Engine::AnyTask task, Orvex::Outline::EventName event);
};

}  // namespace Contexts::Game::Actions
