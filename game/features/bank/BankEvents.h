#pragma once

#include "framework/wallet/Payout.h"

#include <vector>

namespace LobbyEvents {

/// The daily offers were replaced, or one of them was bought.
struct DailyOffersChangedEvent {};
/// The bag that videos fill was full and has been emptied. Its payouts are already in the wallet.
struct AdsBagWatchRewardedEvent {
    std::vector<Orvex::Wallet::Payout> Payouts;
};

}  // namespace LobbyEvents
