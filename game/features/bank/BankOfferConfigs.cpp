/*
 * Looks up an offer's localized title and joins a daily video offer's drawn item with its fixed
 * payouts.
 */
#include "game/features/bank/BankOfferConfigs.h"

#include "game/shared/Localization.h"

namespace Configs::Bank {

std::string IOfferConfig::Title() const { return GameUtils::SafeGetLocalizedString(titleText); }

PayoutList DailyAdsOfferConfig::Payouts() const {
    // Works on a copy, so that repeated calls don't lengthen the configured list.
    auto all = payouts;
    all.insert(all.begin(), payout);
    return all;
}

}  // namespace Configs::Bank
