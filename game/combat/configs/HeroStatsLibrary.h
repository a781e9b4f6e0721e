#pragma once

#include "engine/assets/Asset.h"
#include "engine/drawing/Sprite.h"
#include "engine/values/OrderedMap.h"
#include "framework/containers/SerializableNullable.h"
#include "game/combat/configs/CharacterVariant.h"

#include <optional>
#include <vector>

#include <boost/describe/class.hpp>

namespace Configs {

/// A hero's stats at one level, without cards and equipment.
class HeroLevelConfig final : public Engine::Asset {
public:
    /// The total experience needed to reach this level.
    int RequiredExp() const { return requiredExp; }
    int BaseHP() const { return baseHP; }
    /// Damage multiplier of merges.
    float StackDamageMul() const { return stackDamageMul; }
    std::optional<int> OverrideMaxGrade() const { return overrideMaxGrade; }

private:
    int requiredExp = 0;
    int baseHP = 1000;
    float stackDamageMul = 1;
    Orvex::Grimcase::SerializableNullable<int> overrideMaxGrade;

    BOOST_DESCRIBE_CLASS(
        HeroLevelConfig, (Engine::Asset), (), (), (requiredExp, baseHP, stackDamageMul, overrideMaxGrade))
};

/// All hero levels in ascending order, and the portraits of all characters.
class HeroStatsLibrary final : public Engine::Asset {
public:
    using Pictures = Engine::OrderedMap<CharacterVariant, Engine::Ref<Engine::Sprite>>;

    const std::vector<Engine::Ref<HeroLevelConfig>>& Levels() const { return levels; }
    /// Returns -1 if the library doesn't contain the level.
    int GetIndex(Engine::Ref<const HeroLevelConfig> level) const;

    const Pictures& Avatars() const { return avatars; }
    const Pictures& BotAvatars() const { return botAvatars; }
    const Pictures& SmallAvatars() const { return smallAvatars; }
    const Pictures& SmallBotAvatars() const { return smallBotAvatars; }
    const Pictures& LobbyAvatars() const { return lobbyAvatars; }

private:
    std::vector<Engine::Ref<HeroLevelConfig>> levels;
    Pictures avatars;
    Pictures botAvatars;
    Pictures smallAvatars;
    Pictures smallBotAvatars;
    Pictures lobbyAvatars;

    BOOST_DESCRIBE_CLASS(
        HeroStatsLibrary, (Engine::Asset), (), (),
        (levels, avatars, botAvatars, smallAvatars, smallBotAvatars, lobbyAvatars))
};

}  // namespace Configs
