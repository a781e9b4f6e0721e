#include "game/battle/GameController.h"

#include "engine/frame/Time.h"

namespace Contexts::Game::Controllers {

GameController::GameController(Engine::Ref<Player> player1, Engine::Ref<Player> player2, GameMode gameMode)
    : blackboard(std::make_shared<GameStateMachineBlackboard>()) {
    blackboard->LocalPlayer = player1;
    blackboard->RemotePlayer = player2;
    blackboard->CurrentPlayer = player2;
    blackboard->TurnCancellationToken = turnCancellationSource.Token();
    blackboard->GameMode = gameMode;
}

Engine::Task<> GameController::InitializeAsync() { return {}; }

void GameController::Update() {
    blackboard->BattleDuration += Engine::TimeSpan::FromSeconds(Engine::Time::UnscaledDelta());
}

void GameController::Dispose() { disposables.Dispose(); }

void GameController::SetSinglePlayerMode(bool value) {
    blackboard->GameMode = value ? GameMode::SinglePlayer : GameMode::PvP;
}

PlayerType GameController::CurrentTurn() const {
    return CurrentPlayer() == LocalPlayer() ? PlayerType::LocalPlayer : PlayerType::RemotePlayer;
}

Engine::Ref<Player> GameController::GetPlayer(PlayerType playerType) const {
    return playerType == PlayerType::LocalPlayer ? LocalPlayer() : RemotePlayer();
}

}  // namespace Contexts::Game::Controllers
