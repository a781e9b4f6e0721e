#pragma once

#include "engine/tasks/Task.h"
#include "framework/core/CompositeDisposable.h"
#include "framework/forms/FormEvents.h"
#include "framework/outline/StateAction.h"
#include "ui/lobby/actions/LobbyActions.h"

namespace Contexts::Lobby::Actions {

/// Moves the player to the arena that matches the number of cups.
class LobbyCheckArenaChangedAction final : public Orvex::Outline::StateAction {
    void Enter() override;
};

/// Shows what has happened since the last visit when the player comes to the arena's tab. The steps, listed in
/// `ShowScheduledFormsAsync`, run one after the other, so that no two windows overlap.
class LobbyShowScheduledFormsAsyncAction final : public Orvex::Outline::StateAction {
    void Enter() override;
    void Exit() override;

    using Step = Engine::Task<> (LobbyShowScheduledFormsAsyncAction::*)();

    Engine::Task<> ShowScheduledFormsAsync();
    Engine::Task<> ShowNewArena();
    Engine::Task<> ShowNewArenaForm();
    /// For each chest without a slot, one by one: the player opens it, makes room for it or loses it.
    Engine::Task<> OpenOrLoseExcessChests();
    Engine::Task<> ShowLevelUp();
    Engine::Task<> ShowOffers();
    Engine::Task<> WaitForReward();
    Engine::Task<> CollectQuestChest();
    Engine::Task<> ShowTreasureRace();
};

/// Celebrates a new hero level when the quests' window closes, since claimed quests may have raised it.
class LobbyCheckHeroLevelChangedAsyncAction final : public LobbyRequestAction<Orvex::FormManagement::FormClosedEvent> {
    void Answer(const Orvex::FormManagement::FormClosedEvent& event) override;
    void Exit() override;
};

}  // namespace Contexts::Lobby::Actions
