#pragma once

#include "engine/elements/Element.h"

#include <string_view>

namespace Orvex::PipkinConsole {

/// An animation for showing or hiding a control: the class with which it starts, and the one added a frame later. The
/// style sheets define what they look like.
struct Transition {
    std::string_view start;  // empty to start from the current look
    std::string_view end;
};

namespace ControlTransitionUtility {

inline constexpr Transition ShowAnimation{"transition--show-start", "transition--show"};
inline constexpr Transition HideAnimation{"", "transition--hide"};
inline constexpr Transition PushShowAnimation{"transition--push-show-start", "transition--push-show"};
inline constexpr Transition PushHideAnimation{"", "transition--push-hide"};
inline constexpr Transition PopShowAnimation{"transition--pop-show-start", "transition--pop-show"};
inline constexpr Transition PopHideAnimation{"", "transition--pop-hide"};

/// Blocks clicks on all controls for the length of a transition. `root` has to stay in the panel meanwhile.
void DisableControlManipulator(Engine::Element& root);

}  // namespace ControlTransitionUtility

}  // namespace Orvex::PipkinConsole
