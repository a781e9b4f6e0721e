#include "ui/battle/UIPlayerInfoTooltip.h"

#include "ui/battle/PlayerStanding.h"

namespace UI {

void UIPlayerInfoTooltip::Init(Contexts::Game::Controllers::PlayerType playerType) {
    Hide(true);  // one that the last duel has left open
    const PlayerStanding standing(playerType);
    playerLevelLabel->SetText(standing.level);
    totalCupsLabel->SetText(standing.cups);
    heroPowerLabel->SetText(standing.might);
}

}  // namespace UI
