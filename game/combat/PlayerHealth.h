#pragma once

#include "engine/objects/Object.h"
#include "engine/objects/Ref.h"
#include "game/battle/PlayerType.h"

#include <string>
#include <string_view>

namespace Configs::Abilities {
class IHasSourceAbility;
class IImpactionTypeInfo;
}  // namespace Configs::Abilities

namespace Contexts::Game {

class Player;

/// A player's health and shields: the last stage of every hit and heal, and the only one that rounds to whole points.
class PlayerHealth final : public Engine::Object {
public:
    PlayerHealth(Controllers::PlayerType ownerType, int maxHealth);

    int MaxHealth() const { return maxHealth; }
    int CurrentHealth() const { return currentHealth; }
    bool IsAlive() const { return currentHealth > 0; }
    int Shield() const { return shield; }
    /// Absorbs damage of one colour only, before the plain shield does.
    int ColoredShield() const { return coloredShield; }
    /// The chip id of that colour; empty without a coloured shield.
    const std::string& ColoredShieldType() const { return coloredShieldType; }

    /// Applies a hit that has already been modified. Does nothing to a dead player.
    void TakeDamageDirect(
        float value, Engine::Ref<const Configs::Abilities::IImpactionTypeInfo> damageType, Engine::Ref<Player> caster);
    void HealDirect(float value, const Configs::Abilities::IHasSourceAbility& source);
    void SetShield(float value);
    void SetColoredShield(float value, std::string_view shieldType);
    /// Can also revive a dead player.
    void ForceSetHealth(int health);

private:
    int ClampHealth(int health) const;
    void PublishHealth() const;
    void PublishShield() const;
    void PublishColoredShield() const;
    void PublishAll() const;

    int maxHealth;
    int currentHealth;
    int shield = 0;
    int coloredShield = 0;
    std::string coloredShieldType;
    Controllers::PlayerType ownerType;
};

}  // namespace Contexts::Game
