#pragma once

#include "engine/tasks/Task.h"
#include "framework/outline/StateAction.h"
#include "game/battle/GameStateMachineBlackboard.h"
#include "game/combat/Player.h"

#include <memory>
#include <string_view>

namespace Contexts::Game::Actions {

/// The names by which actions ask for the next stage; `GameController::CreateStateMachine` says where they lead.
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

/// One thing that is done in a stage of a battle.
///
/// What is long, such as a pass over the board, is begun in `Enter` and runs to its end, also when the battle is
/// decided meanwhile and its stage left. It then changes nothing any more. Write it as the action's own member, so that
/// it ends quietly when the battle is left.
class GameAction : public Orvex::Outline::StateAction {
public:
    using Blackboard = std::shared_ptr<Controllers::GameStateMachineBlackboard>;
    explicit GameAction(Blackboard blackboard) : blackboard(std::move(blackboard)) {}

protected:
    /// Finishes, or takes the event's way, when the work has ended. Should it fail, that is logged, and the battle goes
    /// on: one broken asset must not freeze a duel.
    void GoOnAfter(Engine::AnyTask work, std::string_view event = {}) { GoOnAfterAsync(work, event).Forget(); }

    bool IsBossFight() const { return blackboard->GameMode == Controllers::GameMode::PvE; }
    bool IsBossTurn() const { return IsBossFight() && blackboard->CurrentPlayer == blackboard->RemotePlayer; }

    Blackboard blackboard;

private:
    Engine::Task<> GoOnAfterAsync(Engine::AnyTask work, Orvex::Outline::EventName event);
};

}  // namespace Contexts::Game::Actions
