/*
 * Evaluates a text function on a timer while the element is shown. Size events and new values
 * decide whether the timer runs, and each tick checks again before it evaluates.
 */
#include "console/controls/ReactiveTextElement.h"

#include "console/controls/VisualElementExtensions.h"
#include "console/shell/PipkinUtility.h"

#include <exception>

namespace Orvex::PipkinConsole {

ReactiveTextElement::ReactiveTextElement() {
    On<Engine::SizeEvent>([this](auto&) {
        hasSize = ContentSize().x > 0 && ContentSize().y > 0;
        Schedule();
    });
}

void ReactiveTextElement::SetValue(ReactiveText newValue) {
    // Evaluated before the old value is replaced: if the function throws, the caller gets the
    // exception and the old value stays.
    SetText(newValue.Value());
    value = std::move(newValue);
    hasFailed = false;
    Schedule();
}

bool ReactiveTextElement::IsShown() const {
    return hasSize && Extensions::IsDisplayed(*this) && Extensions::IsVisibile(*this);
}

void ReactiveTextElement::Schedule() {
    const bool shouldRun = value.HasFunc() && IsShown();
    if (!timer) {
        if (shouldRun) timer = Every(PipkinUtility::RefreshInterval, [this] { Update(); });
    } else if (shouldRun != timer->IsRunning()) {
        shouldRun ? timer->Resume() : timer->Pause();
    }
}

void ReactiveTextElement::Update() {
    // Visibility can change without a size event, so the timer may still be running here.
    if (!IsShown()) return;
    try {
        SetText(value.Value());
        hasFailed = false;
    } catch (...) {
        // `exchange` returns the previous flag: two failures in a row are logged once, but a
        // success in between allows a second entry.
        if (!std::exchange(hasFailed, true)) Engine::Log::Exception(std::current_exception());
    }
}

}  // namespace Orvex::PipkinConsole
