/*
 * Counts down the local player's drops from the turn events and the stacks pushed to cells. Each
 * turn start sets the count afresh, and the end of a turn clears it.
 */
#include "ui/battle/UIDropsLeft.h"

#include "framework/events/EventRouter.h"
#include "game/app/DataProvidersLocator.h"
#include "game/battle/configs/CommonDataProvider.h"
#include "game/battle/events/GridEvents.h"
#include "game/battle/events/TurnEvents.h"
#include "game/shared/Localization.h"

namespace UI {

using namespace Contexts::Game::GameEvents;

void UIDropsLeft::OnEnabled() {
    Show(0);
    auto& router = *Orvex::EventRouting::EventRouter::Singleton();
    const auto onTurnStarted = [this](const TurnStartedEvent& turn) {
        const bool isMine = turn.CurrentTurn == Contexts::Game::Controllers::PlayerType::LocalPlayer;
        Show(isMine ? DataProviders::Get<DataProviders::CommonDataProvider>()->GetDropsPerTurn() : 0);
    };
    router.Subscribe<TurnStartedEvent>(this, onTurnStarted, disposables);
    // Pushes aren't checked for their player: in the rival's turn the count starts at 0 and only
    // falls below it, where the label stays empty.
    router.Subscribe<StackPushedToCellEvent>(this, [this] { Show(dropsLeft - 1); }, disposables);
    router.Subscribe<TurnEndedEvent>(this, [this] { Show(0); }, disposables);
}

void UIDropsLeft::Show(int count) {
    dropsLeft = count;
    label->SetText(dropsLeft > 0 ? GameUtils::SafeLocalize("Battle/DropsLeft", dropsLeft) : std::string());
}

}  // namespace UI
