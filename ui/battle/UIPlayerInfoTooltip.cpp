#include "ui/battle/UIPlayerInfoTooltip.h"

#include "engine/scene/GameObject.h"
#include "ui/battle/PlayerStanding.h"

namespace UI {

void UIPlayerInfoTooltip::Init(Contexts::Game::Controllers::PlayerType playerType) {
    Hide(true);  // it may still be open from the last duel
    const PlayerStanding standing(playerType);
    playerLevelLabel->SetText(standing.level);
    cups->SetActive(!standing.cups.empty());
    totalCupsLabel->SetText(standing.cups);
    heroPowerLabel->SetText(standing.might);
}

}  // namespace UI
