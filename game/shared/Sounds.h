#pragma once

#include <boost/describe.hpp>

// The sounds and music of the game. Their ids in the audio configuration consist of type and name: "Sounds/Click".

enum class Sounds {
    Click = 0,
    Click2 = 1,
    AreaWin = 2,
    AreaDefeat = 3,
    LevelUp = 4,
    ChipsTake = 5,
    ChipsDrop = 6,
    ChipsDeal = 7,
    ChipsMerge = 8,
    ChipsFlow = 9,
    ChestOpen = 10,
    WalletTake = 11,
};
BOOST_DESCRIBE_ENUM(
    Sounds, Click, Click2, AreaWin, AreaDefeat, LevelUp, ChipsTake, ChipsDrop, ChipsDeal, ChipsMerge, ChipsFlow,
    ChestOpen, WalletTake)

enum class Music { Ambient = 0, Battle = 1 };
BOOST_DESCRIBE_ENUM(Music, Ambient, Battle)
