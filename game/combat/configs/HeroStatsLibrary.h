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

/// What a hero is worth at one level, before cards and equipment.
class HeroLevelConfig final : public Engine::Asset {
public:
    /// All experience that it takes to be here.
    int RequiredExp() const { return requiredExp; }
    int BaseHP() const { return baseHP; }
    /// How much harder than their value merges hit.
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

/// All levels from the first on, and the pictures of who fights.
class HeroStatsLibrary final : public Engine::Asset {
public:
    using Pictures = Engine::OrderedMap<CharacterVariant, Engine::Ref<Engine::Sprite>>;

    const std::vector<Engine::Ref<HeroLevelConfig>>& Levels() const { return levels; }
    /// -1 when the library has no such level.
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
