#pragma once

#include "framework/core/CompositeDisposable.h"
#include "game/battle/actions/GameAction.h"
#include "game/battle/events/AbilityEvents.h"

#include <vector>

namespace DataProviders {
class CommonDataProvider;
}
namespace Contexts::Game::Controllers {
class GridController;
class StacksGeneratorController;
}  // namespace Contexts::Game::Controllers

namespace Contexts::Game::Actions {

/// The current player's move: ends after a fixed number of drops, or when the time is up.
class GameTurnProccessingAction final : public GameAction {
public:
    using GameAction::GameAction;
    void Awake() override;
    void Enter() override;
    void Exit() override;

private:
    void CountDrop();
    Engine::Task<> EndMoveIfStuckAsync();
    void EndMove();
    Engine::Task<> EndMoveAsync();
    void OnStaffClicked(const GameEvents::UIStaffClickedEvent& click);

    Engine::Ref<DataProviders::CommonDataProvider> commonDataProvider;
    Engine::Ref<Controllers::GridController> gridController;
    Engine::Ref<Controllers::StacksGeneratorController> stacksGeneratorController;
    Orvex::Core::CompositeDisposable disposables;
    std::vector<Engine::AnyTask> staffLaunches;
    int stacksAppliedCount = 0;
    bool isEnding = false;
};

/// Counts down the seconds of a move. Boss fights and single-player mode have no time limit.
class GameTurnTimerAction final : public GameAction {
public:
    using GameAction::GameAction;
    void Awake() override;
    void Enter() override;
    void Update() override;
    void Exit() override;

private:
    Engine::Ref<DataProviders::CommonDataProvider> commonDataProvider;
    Orvex::Core::CompositeDisposable disposables;
    float passedSec = 0;
    int remainingSec = 0;
};

}  // namespace Contexts::Game::Actions
