#pragma once

#include "framework/forms/Form.h"
#include "ui/battle/UIAbilitiesPanel.h"

namespace UI {

/// All that is shown around the board while a duel lasts.
class GameHUD : public Orvex::FormManagement::Form {
public:
    Engine::Ref<UIAbilitiesPanel> AbilitiesPanel() const { return abilitiesPanel; }
    Engine::Ref<UIAbilitiesPanel> EnemyAbilitiesPanel() const { return enemyAbilitiesPanel; }

private:
    Engine::Ref<UIAbilitiesPanel> abilitiesPanel;
    Engine::Ref<UIAbilitiesPanel> enemyAbilitiesPanel;

    BOOST_DESCRIBE_CLASS(GameHUD, (Orvex::FormManagement::Form), (), (), (abilitiesPanel, enemyAbilitiesPanel))
};

/// The one of a boss fight.
class GameHUDPvE final : public GameHUD {
    BOOST_DESCRIBE_CLASS(GameHUDPvE, (GameHUD), (), (), ())
};

}  // namespace UI
