#pragma once

#include "engine/values/DateTime.h"

#include <string>

namespace Orvex::PipkinConsole::PipkinUtility {

// In milliseconds.
/// How often texts and widgets ask for what they show.
inline constexpr double RefreshInterval = 16;
/// The first state of a transition is seen for one frame, then the last one follows.
inline constexpr double TransitionTick = 16;
/// How long pages and overlays take to come or go. Nothing can be clicked meanwhile.
inline constexpr double OverlayTransitionDuration = 250;

/// "12/24/2026 03:25:41 PM"
std::string ToText(const Engine::DateTime& moment);

}  // namespace Orvex::PipkinConsole::PipkinUtility
