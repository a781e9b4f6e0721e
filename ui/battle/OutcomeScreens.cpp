#include "ui/battle/OutcomeScreens.h"

#include "engine/scene/GameObject.h"

namespace UI {

void AOutcomeScreen::ShowLogo(bool win) const {
    winLogo->SetActive(win);
    loseLogo->SetActive(!win);
}

void AOutcomeScreen::Dress(Engine::Image& back, Engine::Text& counter, bool won) const {
    back.SetSprite(won ? winBack : loseBack);
    counter.SetColor(won ? winDeltaColor : loseDeltaColor);
}

void UIWinLoseScreen::ConfigureView(bool win) const {
    ShowLogo(win);
    Dress(*playerBack, *playerCounter, win);
    Dress(*enemyBack, *enemyCounter, !win);
    playerDeckBack->SetSprite(win ? winDeckBack : loseDeckBack);
    enemyDeckBack->SetSprite(win ? loseDeckBack : winDeckBack);
}

void UIResultsScreen::ConfigureView(bool win) const {
    ShowLogo(win);
    Dress(*back, *playerCounter, win);
    panelBack->SetSprite(win ? winPanelBack : LosePanelBack);
}

}  // namespace UI
