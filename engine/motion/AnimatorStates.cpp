#include "engine/motion/AnimatorStates.h"

#include "engine/frame/Log.h"

#include <algorithm>
#include <ranges>

namespace Engine {

void AnimatorStates::OnLoaded() {
    const auto check = [&](const auto& all, const std::string& name) {
        const bool isKnown = std::ranges::any_of(all, [&](const auto& one) { return one.name == name; });
        if (!name.empty() && !isKnown) Log::Error(Key() + ": there is no \"" + name + "\"");
    };
    for (const auto& state : states) check(states, state.next);
    for (const auto& transition : transitions) {
        check(states, transition.from);
        check(states, transition.to);
        check(parameters, transition.on);
        for (const auto& condition : transition.when) check(parameters, condition.parameter);
    }
}

}  // namespace Engine
