#pragma once

#include <boost/describe/enum.hpp>

namespace Configs {

/// The figures of heroes and bosses. The player's own hero is `CharFemale` or `CharMale`.
enum class CharacterVariant {
    CharDummy = -1,
    CharFemale = 0,
    CharMale = 1,
    BossTidefish = 2,
    BossSalamandra = 3,
    BossThunderat = 4,
    BossPhantom = 5,
    BossForestDragon = 6,
};
BOOST_DESCRIBE_ENUM(
    CharacterVariant, CharDummy, CharFemale, CharMale, BossTidefish, BossSalamandra, BossThunderat, BossPhantom,
    BossForestDragon)

}  // namespace Configs
