#pragma once

#include "engine/elements/Element.h"

#include <string_view>

namespace Orvex::PipkinConsole {

/// How something comes or goes: the class with which it begins, and the one that follows a frame later. What they look
/// like is up to the style sheets.
struct Transition {
    std::string_view start;  // empty for what begins as it is
    std::string_view end;
};

namespace ControlTransitionUtility {

inline constexpr Transition ShowAnimation{"transition--show-start", "transition--show"};
inline constexpr Transition HideAnimation{"", "transition--hide"};
inline constexpr Transition PushShowAnimation{"transition--push-show-start", "transition--push-show"};
inline constexpr Transition PushHideAnimation{"", "transition--push-hide"};
inline constexpr Transition PopShowAnimation{"transition--pop-show-start", "transition--pop-show"};
inline constexpr Transition PopHideAnimation{"", "transition--pop-hide"};

/// Lets no control be clicked while something comes or goes. The element is one that stays.
void DisableControlManipulator(Engine::Element& root);

}  // namespace ControlTransitionUtility

}  // namespace Orvex::PipkinConsole
