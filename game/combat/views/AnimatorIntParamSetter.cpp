/*
 * Finds the animator and turns the parameter's name into an id once, on creation; a blank name
 * only brings a warning on enabling.
 */
#include "game/combat/views/AnimatorIntParamSetter.h"

#include "framework/core/Trace.h"
#include "game/shared/Hierarchy.h"

#include <algorithm>
#include <cctype>

namespace Contexts::Game {

void BaseAnimatorParamSetter::OnCreated() {
    owner = GetComponent<Engine::Animator>();
    paramId = Engine::Animator::ParameterId(paramName);
}

void BaseAnimatorParamSetter::OnEnabled() {
    // An empty name counts as blank too, since all_of is true for an empty range.
    const bool isBlank = std::ranges::all_of(paramName, [](unsigned char letter) { return std::isspace(letter); });
    if (!isBlank) return;
    Orvex::Core::Logging::Trace::Warning("paramName is empty! " + GameUtils::GetNamesInHierarchy(*this));
}

}  // namespace Contexts::Game
