#include "ui/battle/UIWinLoseScreen.h"

#include "engine/scene/GameObject.h"

namespace UI {

void UIWinLoseScreen::ConfigureView(bool win) {
    const auto dress = [this](bool won, const auto& back, const auto& deckBack, const auto& counter) {
        back->SetSprite(won ? winBack : loseBack);
        deckBack->SetSprite(won ? winDeckBack : loseDeckBack);
        counter->SetColor(won ? winDeltaColor : loseDeltaColor);
    };
    dress(win, playerBack, playerDeckBack, playerCounter);
    dress(!win, enemyBack, enemyDeckBack, enemyCounter);
    winLogo->SetActive(win);
    loseLogo->SetActive(!win);
}

}  // namespace UI
