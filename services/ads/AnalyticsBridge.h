#pragma once

namespace Orvex::Advertisement::IronSourcePlatform {

/// Reports the ad revenue of each video view to analytics.
namespace AnalyticsBridge {

/// Call this once, before the game's first scene.
void Install();

}  // namespace AnalyticsBridge

}  // namespace Orvex::Advertisement::IronSourcePlatform
