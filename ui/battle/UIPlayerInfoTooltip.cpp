#include "ui/battle/UIPlayerInfoTooltip.h"

#include "engine/scene/GameObject.h"
#include "ui/battle/PlayerStats.h"

namespace UI {

void UIPlayerInfoTooltip::Init(Contexts::Game::Controllers::PlayerType playerType) {
    Hide(true);  // it may still be open from the last duel
    const PlayerStats stats(playerType);
    playerLevelLabel->SetText(stats.level);
    cups->SetActive(!stats.cups.empty());
    totalCupsLabel->SetText(stats.cups);
    heroPowerLabel->SetText(stats.might);
}

}  // namespace UI
