/*
 * Declares the messages that report a change in a player's identity, health or shields. Each names
 * the player concerned, which is None until the publisher sets it. The values are snapshots taken
 * by the publisher, so a subscriber can show them without asking the player.
 */
#pragma once

#include "engine/objects/Ref.h"
#include "game/battle/PlayerType.h"
#include "game/combat/configs/CharacterVariant.h"

#include <string>

namespace Configs::Abilities {
class AbilityData;
class IImpactionTypeInfo;
}  // namespace Configs::Abilities
namespace Contexts::Game {
class Player;
}

/// Events of the players themselves.
namespace Contexts::Game::GameEvents {

struct CharacterVariantChangedEvent {
    Controllers::PlayerType Player = Controllers::PlayerType::None;
    Configs::CharacterVariant CharId = Configs::CharacterVariant::CharDummy;
};

struct PlayerNameChangedEvent {
    Controllers::PlayerType Player = Controllers::PlayerType::None;
    std::string PlayerName;
};

struct PlayerHealthUpdatedEvent {
    Controllers::PlayerType Player = Controllers::PlayerType::None;
    int CurrentHealth = 0;
    int MaxHealth = 0;
};

// Carries the health as well, but no maximum for the shield.
struct PlayerShieldUpdatedEvent {
    Controllers::PlayerType Player = Controllers::PlayerType::None;
    int CurrentHealth = 0;
    int MaxHealth = 0;
    int CurrentShield = 0;
};

// Tells only whose coloured shields have changed; a subscriber has to get the amounts elsewhere.
struct PlayerColoredShieldUpdatedEvent {
    Controllers::PlayerType Player = Controllers::PlayerType::None;
};

struct PlayerTakenDamageEvent {
    Controllers::PlayerType Player = Controllers::PlayerType::None;
    // Can exceed the health lost: a hit of 30 of which a shield absorbs 10 is reported as 30,
    // though health falls by 20.
    int Damage = 0;  ///< before shields
    int CurrentHealth = 0;
    Engine::Ref<const Configs::Abilities::IImpactionTypeInfo> DamageTypeInfo;
    Engine::Ref<Game::Player> Attacker;
};

/// Buffs and equipment have reduced a hit to nothing.
struct PlayerDamageNegatedEvent {
    Controllers::PlayerType Player = Controllers::PlayerType::None;
    Engine::Ref<const Configs::Abilities::IImpactionTypeInfo> DamageTypeInfo;
};

struct PlayerHealedEvent {
    Controllers::PlayerType Player = Controllers::PlayerType::None;
    int HealAmount = 0;
    int CurrentHealth = 0;
    Engine::Ref<const Configs::Abilities::AbilityData> Ability;
};

}  // namespace Contexts::Game::GameEvents
