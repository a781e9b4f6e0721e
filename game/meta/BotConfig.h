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

/// A rival played by the game.
class BotConfig : public Engine::Asset {
public:
    /// Replaces the health that comes with the level.
    std::optional<int> OverrideMaxHP() const { return overrideMaxHP; }
    /// Replaces the character that comes with a random name.
    std::optional<CharacterVariant> OverrideCharId() const { return overrideCharId; }
    /// Replaces the random name, unless empty.
    const Engine::LocalizedString& OverrideName() const { return overrideName; }
    /// Counted from 0.
    int HeroLevel() const { return heroLevel; }
    /// Multiplies all of the bot's damage and healing.
    float MightMul() const { return mightBonus + 1.0f; }
    /// Decides where the bot drops its stacks.
    Engine::Ref<const BotAIData> AI() const { return ai; }
    /// The bot's spells and equipment, each with its grade.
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
