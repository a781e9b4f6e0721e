#pragma once

#include "engine/objects/Own.h"
#include "framework/core/CompositeDisposable.h"
#include "framework/core/IDisposable.h"
#include "framework/outline/StateMachine.h"
#include "game/app/IController.h"
#include "game/battle/GameStateMachineBlackboard.h"
#include "game/battle/events/GridEvents.h"
#include "game/combat/Player.h"

#include <memory>

namespace Contexts::Game::Controllers {

/// One battle: its two players, its turns, and who wins.
///
/// The turns are a state machine, laid out in `CreateStateMachine`. The actions of its states are in
/// `game/battle/actions`; they share one blackboard.
class GameController final : public Engine::Object,
                             public ::Controllers::IController,
                             public ::Controllers::IUpdatableController,
                             public Orvex::IDisposable {
public:
    using PlayerType = Controllers::PlayerType;
    using GameMode = Controllers::GameMode;

    /// `player1` is the local player.
    GameController(
        Engine::Own<Player> player1, Engine::Own<Player> player2, PlayerInitializeArgs playerInitializeArgs1,
        PlayerInitializeArgs playerInitializeArgs2, GameMode gameMode);

    /// Starts the battle at once. The board and the hand must already exist.
    Engine::Task<> InitializeAsync() override;
    void Update() override;
    void Dispose() override;

    const Engine::Guid& BattleGuid() const { return blackboard->BattleGuid; }
    bool IsBossFightMode() const { return blackboard->GameMode == GameMode::PvE; }
    /// Sets whether only the local player moves, from the next turn on.
    void SetSinglePlayerMode(bool value) { blackboard->IsSinglePlayer = value; }

    /// Whose turn it is; before the first turn, the remote player.
    PlayerType CurrentTurn() const { return CurrentPlayer()->PlayerType(); }
    Engine::Ref<Player> CurrentPlayer() const { return blackboard->CurrentPlayer; }
    Engine::Ref<Player> LocalPlayer() const { return blackboard->LocalPlayer; }
    Engine::Ref<Player> RemotePlayer() const { return blackboard->RemotePlayer; }
    /// Returns the remote player for anything but `LocalPlayer`.
    Engine::Ref<Player> GetPlayer(PlayerType playerType) const;
    /// `None` while the battle is undecided.
    PlayerType Winner() const { return blackboard->Winner; }
    /// For observers of the battle's stages.
    Engine::Ref<Orvex::Outline::StateMachine> Turns() const { return fsm; }

private:
    Engine::Own<Orvex::Outline::StateMachine> CreateStateMachine() const;
    void Subscribe();

    void CheckPlayersAlive();
    void OnGiveUp();
    void OnQuitting();

    void CollectLayer(const GameEvents::LayerConsumedEvent& consumed);

    Engine::Own<Orvex::Outline::StateMachine> fsm;
    std::shared_ptr<GameStateMachineBlackboard> blackboard;
    Orvex::Core::CompositeDisposable disposables;
    Engine::CancellationSource turnCancellationSource;
    Engine::Own<Player> player1;
    Engine::Own<Player> player2;
    PlayerInitializeArgs playerInitializeArgs1;
    PlayerInitializeArgs playerInitializeArgs2;
};

/// Whether there is a battle that already has a winner. Whatever of it still runs needn't be shown any more.
bool IsBattleDecided();

}  // namespace Contexts::Game::Controllers
