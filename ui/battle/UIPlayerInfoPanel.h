#pragma once

#include "engine/canvas/Image.h"
#include "engine/canvas/Text.h"
#include "engine/input/PointerHandlers.h"
#include "engine/motion/TweenKey.h"
#include "framework/core/CompositeDisposable.h"
#include "game/battle/PlayerType.h"
#include "game/combat/configs/CharacterVariant.h"
#include "ui/battle/UIBuffsPanel.h"
#include "ui/battle/UIPlayerInfoTooltip.h"

namespace Contexts::Game {
class Player;
class PlayerHealth;
}  // namespace Contexts::Game
namespace Contexts::Game::GameEvents {
struct PlayerHealthUpdatedEvent;
}

namespace UI {

/// One player's name, portrait, health and buffs. It looks up its player as soon as it is enabled, so it must lie
/// inside the HUD, which opens once there are players.
class UIPlayerInfoPanel : public Engine::Component, public Engine::IClickHandler {
public:
    void OnClick(const Engine::PointerEvent&) override { playerInfoTooltip->Show(); }

protected:
    void OnEnabled() override;
    void OnDisabled() override;
    virtual void OnPlayerHealthUpdated(const Contexts::Game::GameEvents::PlayerHealthUpdatedEvent& event);

private:
    void SetAvatar(Configs::CharacterVariant charId) const;
    void SetHealthAndShields(Engine::Ref<const Contexts::Game::PlayerHealth> health) const;
    void ShowHealth() const;
    void KillBarTweens() const;

    Contexts::Game::Controllers::PlayerType target = Contexts::Game::Controllers::PlayerType::None;
    Engine::Ref<Engine::Image> avatar;
    Engine::Ref<Engine::GameObject> turnLight;  // around the portrait during this player's turn
    Engine::Ref<UIBuffsPanel> buffsPanel;
    Engine::Ref<UIPlayerInfoTooltip> playerInfoTooltip;
    // Drawn over one another, health on top: of the shields, only the part beyond the health is visible.
    Engine::Ref<Engine::Image> healthBar;
    Engine::Ref<Engine::Image> shieldBar;
    Engine::Ref<Engine::Image> coloredShieldBar;
    Engine::Ref<Engine::Text> healthText;
    Engine::Ref<Engine::Text> shieldText;
    Engine::Ref<Engine::Text> coloredShieldText;
    Engine::Ref<Engine::Text> playerName;
    float animDuration = 0.3f;

    Engine::Ref<Contexts::Game::Player> player;
    Orvex::Core::CompositeDisposable disposables;
    Engine::TweenTag healthTarget;
    Engine::TweenTag shieldTarget;
    Engine::TweenTag coloredTarget;

    BOOST_DESCRIBE_CLASS(
        UIPlayerInfoPanel, (Engine::Component), (), (),
        (target, avatar, turnLight, buffsPanel, playerInfoTooltip, healthBar, shieldBar, coloredShieldBar, healthText,
         shieldText, coloredShieldText, playerName, animDuration))
};

}  // namespace UI
