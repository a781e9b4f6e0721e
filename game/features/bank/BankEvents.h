#pragma once

#include "framework/wallet/Payout.h"

#include <vector>

namespace LobbyEvents {

/// There are other goods today, or one of them was bought.
struct DailyOffersChangedEvent {};
/// The bag that videos fill was full: this was in it, and is the player's already.
struct AdsBagWatchRewardedEvent {
    std::vector<Orvex::Wallet::Payout> Payouts;
};

}  // namespace LobbyEvents
