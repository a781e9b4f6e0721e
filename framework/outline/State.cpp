/*
 * Keeps a state's active flag in step with its signals; the flag changes first, so handlers
 * already see the new value.
 */
#include "framework/outline/State.h"

namespace Orvex::Outline {

std::string State::ToString() const { return Engine::Format("State (\"{0}\", \"{1}\")", Id(), Name()); }

void State::AwakeInternal() {
    isActive = false;
    Awaking(*this);
    for (int i = 0; i < actions.Count(); ++i) actions[i].AwakeInternal();
    Awaked(*this);
}

void State::EnterInternal() {
    isActive = true;
    Entering(*this);
}

void State::ExitInternal() {
    isActive = false;
    Exited(*this);
}

}  // namespace Orvex::Outline
