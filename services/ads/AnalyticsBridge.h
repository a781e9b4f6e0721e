#pragma once

namespace Orvex::Advertisement::IronSourcePlatform {

/// Reports what advertisers have paid for each look at a video.
namespace AnalyticsBridge {

/// Once, before the game's first scene.
void Install();

}  // namespace AnalyticsBridge

}  // namespace Orvex::Advertisement::IronSourcePlatform
