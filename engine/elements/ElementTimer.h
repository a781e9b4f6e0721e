#pragma once

#include "engine/frame/Time.h"

#include <functional>
#include <memory>

namespace Engine {

/// A handle on something that an element does later or again and again: made by `Element::After` and `Element::Every`.
/// Copies stand for the same thing; dropping one ends nothing.
class ElementTimer {
public:
    ElementTimer() = default;

    void Pause();
    /// Goes on; the wait begins anew.
    void Resume();
    bool IsRunning() const { return state && state->isOn; }

private:
    friend class Element;

    struct State {
        std::function<void()> action;
        Time::Point first{0}, interval{0};  // until the first time, and from then on; 0 for once
        Time::Point due{0};                 // in real time; while its element is in a panel
        bool isOn = true;
        bool isOver = false;  // it was for once
    };

    std::shared_ptr<State> state;
};

}  // namespace Engine
