/*
 * Shows one player's name, avatar, health, shields, buffs and turn light, and keeps them current
 * through events. OnEnabled subscribes, then reads the present state from the player, so the panel
 * is right even before an event arrives. Health and shield events all lead to ShowHealth, which
 * reads every value again instead of trusting the event. OnDisabled undoes the subscriptions and
 * stops the bars.
 */
#include "ui/battle/UIPlayerInfoPanel.h"

#include "framework/events/EventRouter.h"
#include "game/app/ControllersLocator.h"
#include "game/app/DataProvidersLocator.h"
#include "game/battle/GameController.h"
#include "game/battle/events/PlayerEvents.h"
#include "game/battle/events/TurnEvents.h"
#include "game/combat/Player.h"
#include "game/combat/configs/HeroStatsDataProvider.h"
#include "game/combat/views/PlayerView.h"
#include "game/meta/CardsDataProvider.h"
#include "ui/battle/ShowAvatar.h"
#include "ui/kit/SeparateThousands.h"
#include "ui/kit/TweenHelpers.h"

#include <algorithm>

namespace UI {

using namespace Contexts::Game::GameEvents;
using Contexts::Game::Controllers::GameController;
using Contexts::Game::Controllers::PlayerType;

void UIPlayerInfoPanel::OnEnabled() {
    auto& router = *Orvex::EventRouting::EventRouter::Singleton();
    // The events concern both players, so each handler has to compare the player with `target`
    // first.
    const auto isMine = [this](const auto& event) { return event.Player == target; };
    router.Subscribe<PlayerHealthUpdatedEvent>(this, &UIPlayerInfoPanel::OnPlayerHealthUpdated, disposables);
    router.Subscribe<PlayerShieldUpdatedEvent>(
        this,
        [=, this](const PlayerShieldUpdatedEvent& event) {
            if (isMine(event)) ShowHealth();
        },
        disposables);
    router.Subscribe<PlayerColoredShieldUpdatedEvent>(
        this,
        [=, this](const PlayerColoredShieldUpdatedEvent& event) {
            if (isMine(event)) ShowHealth();
        },
        disposables);
    router.Subscribe<CharacterVariantChangedEvent>(
        this,
        [=, this](const CharacterVariantChangedEvent& event) {
            if (isMine(event)) SetAvatar(event.CharId);
        },
        disposables);
    router.Subscribe<PlayerNameChangedEvent>(
        this,
        [=, this](const PlayerNameChangedEvent& event) {
            if (isMine(event)) playerName->SetText(event.PlayerName);
        },
        disposables);

    // Handles every change of turn, not just the player's own, because the light must also go out
    // when the turn passes on.
    router.Subscribe<TurnChangedEvent>(
        this, [this](const TurnChangedEvent& event) { turnLight->SetActive(event.CurrentTurn == target); },
        disposables);

    turnLight->SetActive(false);
    buffsPanel->Init(target);
    playerInfoTooltip->Init(target);
    // ShowHealth and the first name and avatar depend on this, so it has to precede them.
    player = ::Controllers::Get<GameController>()->GetPlayer(target);
    playerName->SetText(player->PlayerName());
    SetAvatar(player->ViewComponent()->CharId());
    ShowHealth();
}

void UIPlayerInfoPanel::OnDisabled() {
    buffsPanel->Dispose();
    disposables.Dispose();
    // The bars' tweens aren't among the subscriptions and would otherwise run on while the panel
    // is disabled.
    KillBarTweens();
}

void UIPlayerInfoPanel::OnPlayerHealthUpdated(const PlayerHealthUpdatedEvent& event) {
    if (event.Player == target) ShowHealth();
}

void UIPlayerInfoPanel::ShowHealth() const {
    // Without a health component, the bars keep what they showed last.
    if (const auto health = player->HealthComponent()) SetHealthAndShields(health);
}

/// If health and shields together exceed the maximum health, all bars shrink in proportion instead of overflowing.
void UIPlayerInfoPanel::SetHealthAndShields(Engine::Ref<const Contexts::Game::PlayerHealth> health) const {
    const int current = health->CurrentHealth();
    const int shielded = current + health->Shield();
    const int total = shielded + health->ColoredShield();
    // The 1 prevents a division by zero. With a maximum of 100, health 80, shield 30 and coloured
    // shield 10, the scale is 120.
    const auto maxValue = static_cast<float>(std::max({health->MaxHealth(), total, 1}));

    // A running tween would compete with the new one for the same bar.
    KillBarTweens();
    const auto fill = [&](const auto& bar, int value, const Engine::TweenTag& key) {
        Orvex::Visuals::TweenHelpers::DOFillAmount(bar, static_cast<float>(value) / maxValue, animDuration).SetKey(key);
    };
    // Each bar includes the ones before it: in the example they fill to 0.67, 0.92 and 1. The
    // health bar therefore has to be drawn over the shield bar, and that one over the coloured
    // bar. The keys are what KillBarTweens finds the tweens by.
    fill(healthBar, current, healthTarget);
    fill(shieldBar, shielded, shieldTarget);
    fill(coloredShieldBar, total, coloredTarget);

    const auto tint =
        ::DataProviders::Get<::DataProviders::CardsDataProvider>()->GetBkgrColor(health->ColoredShieldType());
    coloredShieldBar->SetColor(tint);
    coloredShieldText->SetColor(tint);
    healthText->SetText(SeparateThousands(current));
    // Unlike the bars, the labels show each shield's own amount, and they are hidden at 0.
    const auto showShield = [](const auto& label, int value) {
        label->GetGameObject().SetActive(value > 0);
        label->SetText("(" + SeparateThousands(value) + ")");
    };
    showShield(shieldText, health->Shield());
    showShield(coloredShieldText, health->ColoredShield());
}

void UIPlayerInfoPanel::KillBarTweens() const {
    for (const auto* key : {&healthTarget, &shieldTarget, &coloredTarget}) Engine::Tween::Kill(*key);
}

void UIPlayerInfoPanel::SetAvatar(Configs::CharacterVariant charId) const {
    const auto heroes = ::DataProviders::Get<::DataProviders::HeroStatsDataProvider>();
    // The remote player's portrait comes from the bots' set, whatever the character.
    const bool isRemote = target == PlayerType::RemotePlayer;
    ShowAvatar(*avatar, isRemote ? heroes->SmallBotAvatars() : heroes->SmallAvatars(), target, charId);
}

}  // namespace UI
