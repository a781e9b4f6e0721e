#pragma once

// Forwards purchases to other services. Both functions are called at program start, before any service is initialised.

namespace Orvex::Purchasing::Bridge::AnalyticsBridge {

inline constexpr const char* AverageBillUserProperty = "avg_bill";

/// Reports each purchase to analytics, and the player's average payment in the last thirty days.
void Install();

}  // namespace Orvex::Purchasing::Bridge::AnalyticsBridge

namespace Orvex::Adapters::Nuvra::Bridge::StelarPurchasingBridge {

/// Reports each payment to the publisher's metrics, as soon as their adapter has started.
void Install();

}  // namespace Orvex::Adapters::Nuvra::Bridge::StelarPurchasingBridge
