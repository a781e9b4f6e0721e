#pragma once

#include "game/battle/PlayerType.h"
#include "game/combat/configs/EquipSlotType.h"

#include <string>

/// Changes of cards, deck and equipment.
namespace LobbyEvents {

struct DeckSlotChanged {
    Contexts::Game::Controllers::PlayerType PlayerType = Contexts::Game::Controllers::PlayerType::None;
    std::string ChipId;
    std::string AbilityId;  ///< empty for an empty slot
};
struct EquipSlotChanged {
    Contexts::Game::Controllers::PlayerType PlayerType = Contexts::Game::Controllers::PlayerType::None;
    Configs::Equipment::EquipSlotType SlotType = Configs::Equipment::EquipSlotType::Invalid;
    std::string EquipId;  ///< empty for an empty slot
};
struct CardGradeChanged {
    std::string CardId;
};
struct CardFragmentsChanged {
    std::string CardId;
    int Count = 0;
    int Diff = 0;
};

}  // namespace LobbyEvents
