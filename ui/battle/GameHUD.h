#pragma once

#include "game/battle/PlayerType.h"
#include "ui/battle/UIAbilitiesPanel.h"
#include "ui/battle/UITurnPlayerPlate.h"
#include "ui/kit/forms/ListeningForm.h"

#include <map>

namespace UI {

/// All that is shown around the board while a duel lasts. Its parts listen to the battle's events by themselves.
class GameHUD : public Forms::ListeningForm {
public:
    /// That of a boss fight, or of a duel. None where there are no screens.
    static Engine::Ref<GameHUD> Find(bool ofBossFight);

    Engine::Ref<UIAbilitiesPanel> AbilitiesPanel() const { return abilitiesPanel; }
    Engine::Ref<UIAbilitiesPanel> EnemyAbilitiesPanel() const { return enemyAbilitiesPanel; }

protected:
    void FormOpening() override;
    void FormOpened() override;
    void FormClosing() override;

private:
    void ShowTurn(Contexts::Game::Controllers::PlayerType side) const;

    std::map<Contexts::Game::Controllers::PlayerType, Engine::Ref<UITurnPlayerPlate>> playerPlates;
    Engine::Ref<Engine::Button> giveUpButton;
    Engine::Ref<UIAbilitiesPanel> abilitiesPanel;
    Engine::Ref<UIAbilitiesPanel> enemyAbilitiesPanel;

    BOOST_DESCRIBE_CLASS(
        GameHUD, (Forms::ListeningForm), (), (), (playerPlates, giveUpButton, abilitiesPanel, enemyAbilitiesPanel))
};

/// The one of a boss fight.
class GameHUDPvE final : public GameHUD {
    BOOST_DESCRIBE_CLASS(GameHUDPvE, (GameHUD), (), (), ())
};

}  // namespace UI
