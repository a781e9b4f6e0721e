#pragma once

#include "engine/tasks/Task.h"
#include "framework/core/CompositeDisposable.h"
#include "framework/forms/FormEvents.h"
#include "framework/outline/StateAction.h"
#include "ui/lobby/actions/LobbyActions.h"

namespace Contexts::Lobby::Actions {

/// Has the arena follow the cups.
class LobbyCheckArenaChangedAction final : public Orvex::Outline::StateAction {
    void Enter() override;
};

/// Greets the player who comes to the arena's tab with all that has happened: one step after the other, so that no two
/// windows meet. The steps are listed in `ShowScheduledFormsAsync`.
class LobbyShowScheduledFormsAsyncAction final : public Orvex::Outline::StateAction {
    void Enter() override;
    void Exit() override;

    using Step = Engine::Task<> (LobbyShowScheduledFormsAsyncAction::*)();

    Engine::Task<> ShowScheduledFormsAsync();
    Engine::Task<> ShowNewArena();
    Engine::Task<> ShowNewArenaForm();
    /// One after the other: each is paid for or lost.
    Engine::Task<> OpenOrLoseExcessChests();
    Engine::Task<> ShowLevelUp();
    Engine::Task<> ShowOffers();
    Engine::Task<> WaitForReward();
    Engine::Task<> CollectQuestChest();
    Engine::Task<> ShowTreasureRace();
};

/// Claimed quests may have raised the hero's level: that is celebrated once their window has closed.
class LobbyCheckHeroLevelChangedAsyncAction final : public LobbyRequestAction<Orvex::FormManagement::FormClosedEvent> {
    void Answer(const Orvex::FormManagement::FormClosedEvent& event) override;
    void Exit() override;
};

}  // namespace Contexts::Lobby::Actions
