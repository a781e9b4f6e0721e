#pragma once

#include "engine/assets/Asset.h"
#include "engine/objects/Ref.h"
#include "engine/values/OrderedMap.h"
#include "engine/words/LocalizedString.h"
#include "game/combat/bots/BotAIData.h"
#include "game/combat/configs/AEquipmentConfig.h"
#include "game/combat/configs/AbilityData.h"
#include "game/combat/configs/CharacterVariant.h"

#include <cstdint>
#include <optional>

#include <boost/describe/class.hpp>

namespace Configs {

/// A rival that the game plays itself.
class BotConfig : public Engine::Asset {
public:
    /// Instead of the health that comes with the level.
    std::optional<int> OverrideMaxHP() const { return overrideMaxHP; }
    /// Instead of a look that goes with a random name.
    std::optional<CharacterVariant> OverrideCharId() const { return overrideCharId; }
    /// Instead of a random name; may be empty.
    const Engine::LocalizedString& OverrideName() const { return overrideName; }
    /// From 0.
    int HeroLevel() const { return heroLevel; }
    /// By how much all that it does is stronger.
    float MightMul() const { return mightBonus + 1.0f; }
    /// How it chooses its drops.
    Engine::Ref<const BotAIData> AI() const { return ai; }
    /// Its spells and what it wears, each with its grade.
    const Engine::OrderedMap<Engine::Ref<const Abilities::DeckAbilityConfig>, int>& Abilities() const {
        return abilities;
    }
    const Engine::OrderedMap<Engine::Ref<const Equipment::AEquipmentConfig>, int>& Equipment() const {
        return equipment;
    }

private:
    std::optional<int> overrideMaxHP;
    std::optional<CharacterVariant> overrideCharId;
    Engine::LocalizedString overrideName;
    std::uint8_t heroLevel = 0;
    float mightBonus = 0;
    Engine::Ref<const BotAIData> ai;
    Engine::OrderedMap<Engine::Ref<const Abilities::DeckAbilityConfig>, int> abilities;
    Engine::OrderedMap<Engine::Ref<const Equipment::AEquipmentConfig>, int> equipment;

    BOOST_DESCRIBE_CLASS(
        BotConfig, (Engine::Asset), (), (),
        (overrideMaxHP, overrideCharId, overrideName, heroLevel, mightBonus, ai, abilities, equipment))
};

}  // namespace Configs
