#include "ui/battle/UIResultsScreen.h"

#include "engine/scene/GameObject.h"

namespace UI {

void UIResultsScreen::ConfigureView(bool win) {
    winLogo->SetActive(win);
    loseLogo->SetActive(!win);
    back->SetSprite(win ? winBack : loseBack);
    panelBack->SetSprite(win ? winPanelBack : LosePanelBack);
    playerCounter->SetColor(win ? winDeltaColor : loseDeltaColor);
}

}  // namespace UI
