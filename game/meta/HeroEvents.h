#pragma once

#include "game/combat/configs/CharacterVariant.h"

#include <string>

/// Changes of the hero.
namespace LobbyEvents {

struct PlayerNameChangedEvent {
    std::string PlayerName;
};
struct CharacterVariantChangedEvent {
    Configs::CharacterVariant CharId = {};
};
struct HeroExpChanged {
    int Exp = 0;
    int Diff = 0;
};
struct HeroLevelChanged {
    int Level = 0;  ///< counted from 0
    int Diff = 0;
};
struct PlayerMaxHealthChanged {
    int MaxHp = 0;
    int Diff = 0;
};

}  // namespace LobbyEvents
