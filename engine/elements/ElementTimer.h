#pragma once

#include "engine/frame/Time.h"

#include <functional>
#include <memory>

namespace Engine {

/// A handle to a delayed or repeated action, returned by `Element::After` and `Element::Every`. Copies share one timer;
/// destroying a handle doesn't stop it.
class ElementTimer {
public:
    ElementTimer() = default;

    void Pause();
    /// Continues, beginning with the initial delay again.
    void Resume();
    bool IsRunning() const { return state && state->isRunning; }

private:
    friend class Element;

    struct State {
        std::function<void()> action;
        Time::Duration delay{0}, interval{0};  // initial delay, and time between calls; an interval of 0 means once
        Time::Duration dueTime{0};             // in real time; valid while the element is in a panel
        bool isRunning = true;
        bool isFinished = false;  // was for once, and has been called
    };

    std::shared_ptr<State> state;
};

}  // namespace Engine
