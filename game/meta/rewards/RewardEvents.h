#pragma once

#include "game/meta/Currency.h"

#include <string>

/// Events of rewards, chests and failed payments.
namespace LobbyEvents {

/// The player couldn't pay for something; the lobby leads to the bank.
struct NotEnoughCurrencyEvent {
    Configs::Wallet::Currency CurrencyType = Configs::Wallet::Currency::Invalid;
    int Required = 0;
    std::string Source;
    std::string SubSource;
};
struct ArenaProgressRewardApplied {
    int ArenaIndex = 0;
    int RewawdIndex = 0;
};
// Chests, by their index in the row.
struct ChestAdded {
    int Index = 0;
};
struct ChestRemoved {
    int Index = 0;
};
struct ChestStatusChanged {
    int Index = 0;
};

}  // namespace LobbyEvents
