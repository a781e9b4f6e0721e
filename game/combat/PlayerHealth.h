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

/// A player's health and shields: the last stage of every hit and heal. Here alone amounts become whole points.
class PlayerHealth final : public Engine::Object {
public:
    PlayerHealth(Controllers::PlayerType ownerType, int maxHealth);

    int MaxHealth() const { return maxHealth; }
    int CurrentHealth() const { return currentHealth; }
    bool IsAlive() const { return currentHealth > 0; }
    int Shield() const { return shield; }
    /// Takes damage of one colour only, and before the other shield.
    int ColoredShield() const { return coloredShield; }
    /// The id of that colour's chips; empty when there was none yet.
    const std::string& ColoredShieldType() const { return coloredShieldType; }

    /// Takes what the modifiers have left of a hit. The dead take nothing.
    void TakeDamageDirect(
        float value, Engine::Ref<const Configs::Abilities::IImpactionTypeInfo> damageType, Engine::Ref<Player> caster);
    void HealDirect(float value, const Configs::Abilities::IHasSourceAbility& source);
    void SetShield(float value);
    void SetColoredShield(float value, std::string_view shieldType);
    /// Also brings the dead back.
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
