#pragma once

#include "framework/wallet/Payout.h"

#include <string>
#include <vector>

namespace Orvex::Advertisement {

// What becomes of rewarded videos. `Placement` is the name that whoever offers a video asked for it by.

struct RewardedVideoAvailableEvent {};

struct RewardedVideoReadyEvent {};

/// The player has earned what was promised. Whoever offered it pays it out.
struct RewardedVideoRewardedEvent {
    std::string Placement;
    std::vector<Wallet::Payout> Payouts;
};

struct RewardedVideoShowFailedEvent {
    std::string Placement;
};

/// Somebody wanted to see a video, and there is none.
struct RewardedVideoNotAvailableEvent {
    std::string Placement;
};

}  // namespace Orvex::Advertisement
