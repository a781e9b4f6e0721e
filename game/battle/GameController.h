#pragma once

#include "engine/objects/Object.h"
#include "engine/objects/Ref.h"
#include "framework/core/CompositeDisposable.h"
#include "framework/core/IDisposable.h"
#include "game/app/IController.h"
#include "game/battle/GameMode.h"
#include "game/battle/GameStateMachineBlackboard.h"
#include "game/battle/PlayerType.h"

#include <memory>

namespace Contexts::Game {
class Player;
}

namespace Contexts::Game::Controllers {

/// One battle: its two players, its turns, and who wins.
class GameController final : public Engine::Object,
                             public ::Controllers::IController,
                             public ::Controllers::IUpdatableController,
                             public Orvex::IDisposable {
public:
    using PlayerType = Controllers::PlayerType;
    using GameMode = Controllers::GameMode;

    GameController(Engine::Ref<Player> player1, Engine::Ref<Player> player2, GameMode gameMode);

    Engine::Task<> InitializeAsync() override;
    void Update() override;
    void Dispose() override;

    const Engine::Guid& BattleGuid() const { return blackboard->BattleGuid; }
    bool IsBossFightMode() const { return blackboard->GameMode == GameMode::PvE; }
    /// The local player alone; otherwise a duel, also in a boss fight.
    void SetSinglePlayerMode(bool value);

    /// Whose turn it is. Before the first one: the remote player.
    PlayerType CurrentTurn() const;
    Engine::Ref<Player> CurrentPlayer() const { return blackboard->CurrentPlayer; }
    Engine::Ref<Player> LocalPlayer() const { return blackboard->LocalPlayer; }
    Engine::Ref<Player> RemotePlayer() const { return blackboard->RemotePlayer; }
    /// Who isn't the local player is the remote one.
    Engine::Ref<Player> GetPlayer(PlayerType playerType) const;
    /// None while the battle goes on.
    PlayerType Winner() const { return blackboard->Winner; }

private:
    std::shared_ptr<GameStateMachineBlackboard> blackboard;
    Orvex::Core::CompositeDisposable disposables;
    Engine::CancellationSource turnCancellationSource;
};

}  // namespace Contexts::Game::Controllers
