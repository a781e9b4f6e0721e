#pragma once

#include "framework/wallet/Payout.h"

#include <string>
#include <vector>

namespace Orvex::Advertisement {

// Events of rewarded videos. `Placement` is the name passed to `AdvertisementService::ShowRewardedVideo`.

struct RewardedVideoAvailableEvent {};

struct RewardedVideoReadyEvent {};

/// The player has earned the reward. The code that offered the video grants the payouts.
struct RewardedVideoRewardedEvent {
    std::string Placement;
    std::vector<Wallet::Payout> Payouts;
};

struct RewardedVideoShowFailedEvent {
    std::string Placement;
};

/// A video was requested, but none is available.
struct RewardedVideoNotAvailableEvent {
    std::string Placement;
};

}  // namespace Orvex::Advertisement
