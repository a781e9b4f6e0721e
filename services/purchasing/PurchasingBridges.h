#pragma once

// Who else wants to hear of purchases. These run when the program loads, before there is any service.

namespace Orvex::Purchasing::Bridge::AnalyticsBridge {

inline constexpr const char* AverageBillUserProperty = "avg_bill";

/// Reports each purchase, and what the player has spent on average in the last thirty days.
void Install();

}  // namespace Orvex::Purchasing::Bridge::AnalyticsBridge

namespace Orvex::Adapters::Nuvra::Bridge::StelarPurchasingBridge {

/// Hands each payment to the publisher's books, once those are open.
void Install();

}  // namespace Orvex::Adapters::Nuvra::Bridge::StelarPurchasingBridge
