/*
 * Holds a player's health and two shields, and turns fractional hits and heals into whole points.
 * A hit drains the coloured shield if its type matches, then the plain shield, then health.
 * Changes are announced as events once the fields are up to date, so listeners can read the new
 * state from the object.
 */
#include "game/combat/PlayerHealth.h"

#include "engine/frame/Log.h"
#include "engine/values/Format.h"
#include "engine/values/Numbers.h"
#include "game/battle/events/Announce.h"
#include "game/battle/events/PlayerEvents.h"
#include "game/combat/configs/AbilityData.h"
#include "game/combat/configs/IImpactionTypeInfo.h"

#include <algorithm>

namespace Contexts::Game {

using Configs::Abilities::IHasSourceAbility;
using Configs::Abilities::IImpactionTypeInfo;
using Engine::RoundHalfEven;

PlayerHealth::PlayerHealth(Controllers::PlayerType ownerType, int maxHealth)
    : maxHealth(maxHealth), currentHealth(maxHealth), ownerType(ownerType) {
    // Listeners hear of this while the object is still being constructed, so its owner may not
    // offer it as a component yet.
    PublishHealth();
}

// `std::clamp` needs an upper bound that isn't below the lower one, hence the guard against a
// negative maximum.
int PlayerHealth::ClampHealth(int health) const { return std::clamp(health, 0, std::max(maxHealth, 0)); }

void PlayerHealth::PublishHealth() const {
    Announce(GameEvents::PlayerHealthUpdatedEvent{ownerType, currentHealth, maxHealth});
}

void PlayerHealth::PublishShield() const {
    Announce(GameEvents::PlayerShieldUpdatedEvent{ownerType, currentHealth, maxHealth, shield});
}

void PlayerHealth::PublishColoredShield() const { Announce(GameEvents::PlayerColoredShieldUpdatedEvent{ownerType}); }

void PlayerHealth::PublishAll() const {
    PublishHealth();
    PublishShield();
    PublishColoredShield();
}

void PlayerHealth::TakeDamageDirect(
    float value, Engine::Ref<const IImpactionTypeInfo> damageType, Engine::Ref<Player> caster) {
    const int damage = RoundHalfEven(value);
    if (!IsAlive()) return;
    // Judged after rounding, so a hit of 0.5 becomes 0 and counts as negated.
    if (damage <= 0) return Announce(GameEvents::PlayerDamageNegatedEvent{ownerType, damageType});

    // Update everything before publishing: a deadly hit ends the battle while its events are being handled.
    const auto& type = *damageType;
    // For example, a hit of 10 meets 4 points of matching coloured shield and 3 of plain shield:
    // they absorb 4 and 3, and health loses 3. With another colour the plain shield absorbs 3 and
    // health loses 7.
    const int coloredAbsorbed = type.ImpactionType() == coloredShieldType ? std::min(coloredShield, damage) : 0;
    const int plainAbsorbed = std::clamp(damage - coloredAbsorbed, 0, shield);
    coloredShield -= coloredAbsorbed;
    shield -= plainAbsorbed;
    currentHealth = ClampHealth(currentHealth - (damage - coloredAbsorbed - plainAbsorbed));

    // Reports the whole hit, including what the shields absorbed.
    Announce(GameEvents::PlayerTakenDamageEvent{ownerType, damage, currentHealth, damageType, caster});
    PublishAll();
    const auto source = type.SourceAbility();
    Engine::Log::Message(Engine::Format(
        "TakeDamageDirect {0} Ability: {1} total:{2} shieldConsumed:{3} coloredConsumed:{4}", type.ImpactionType(),
        source ? source->Id() : "", damage, plainAbsorbed, coloredAbsorbed));
}

void PlayerHealth::HealDirect(float value, const IHasSourceAbility& source) {
    const int heal = RoundHalfEven(value);
    if (!IsAlive() || heal <= 0) return;
    // Health stops at the maximum, but the event reports the full heal: 10 points at 95 of 100 add
    // 5 and are announced as 10.
    currentHealth += std::min(heal, maxHealth - currentHealth);
    Announce(GameEvents::PlayerHealedEvent{ownerType, heal, currentHealth, source.SourceAbility()});
    PublishAll();
}

void PlayerHealth::SetShield(float value) {
    // Replaces the old shield instead of adding to it; negative values become 0.
    shield = std::max(RoundHalfEven(value), 0);
    PublishShield();
}

void PlayerHealth::SetColoredShield(float value, std::string_view shieldType) {
    coloredShield = std::max(RoundHalfEven(value), 0);
    coloredShieldType = shieldType;
    PublishColoredShield();
}

void PlayerHealth::ForceSetHealth(int health) {
    currentHealth = ClampHealth(health);
    PublishAll();
}

}  // namespace Contexts::Game
