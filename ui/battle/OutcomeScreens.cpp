#include "ui/battle/OutcomeScreens.h"

#include "engine/scene/GameObject.h"

namespace UI {

void AOutcomeScreen::ShowLogo(bool win) const {
    winLogo->SetActive(win);
    loseLogo->SetActive(!win);
}

void AOutcomeScreen::ApplyOutcomeStyle(Engine::Image& back, Engine::Text& counter, bool won) const {
    back.SetSprite(won ? winBack : loseBack);
    counter.SetColor(won ? winDeltaColor : loseDeltaColor);
}

void UIWinLoseScreen::ConfigureView(bool win) const {
    ShowLogo(win);
    ApplyOutcomeStyle(*playerBack, *playerCounter, win);
    ApplyOutcomeStyle(*enemyBack, *enemyCounter, !win);
    playerDeckBack->SetSprite(win ? winDeckBack : loseDeckBack);
    enemyDeckBack->SetSprite(win ? loseDeckBack : winDeckBack);
}

void UIResultsScreen::ConfigureView(bool win) const {
    ShowLogo(win);
    ApplyOutcomeStyle(*back, *playerCounter, win);
    panelBack->SetSprite(win ? winPanelBack : LosePanelBack);
}

}  // namespace UI
