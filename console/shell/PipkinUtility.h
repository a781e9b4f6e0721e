#pragma once

#include "engine/values/DateTime.h"

#include <string>

namespace Orvex::PipkinConsole::PipkinUtility {

// In milliseconds.
/// Time between two updates of texts and widgets.
inline constexpr double RefreshInterval = 16;
/// Time between a transition's first and last class: one frame.
inline constexpr double TransitionTick = 16;
/// Duration of the transitions of pages and overlays. Clicks are blocked meanwhile.
inline constexpr double OverlayTransitionDuration = 250;

/// Formats a time as "12/24/2026 03:25:41 PM".
std::string ToText(const Engine::DateTime& time);

}  // namespace Orvex::PipkinConsole::PipkinUtility
