#pragma once

#include "engine/input/PointerHandlers.h"
#include "engine/scene/Component.h"

#include <functional>

#include <boost/describe/class.hpp>

namespace UI {

/// Base of tab buttons. `UITabController` sets their state; derived classes decide how it looks.
class UIBaseTabButton : public Engine::Component, public Engine::IClickHandler {
public:
    /// Called on a click. Set by the controller.
    std::function<void()> OnTabClicked;

    bool IsOn() const { return isOn; }
    bool IsLocked() const { return isLocked; }

    virtual void Select(bool instant) = 0;
    virtual void Deselect(bool instant) = 0;
    virtual void Lock() = 0;
    virtual void Unlock() = 0;

    /// Acts like a click. Scenes can call it by name.
    void OnTabClick() {
        if (const auto call = OnTabClicked) call();
    }
    void OnClick(const Engine::PointerEvent&) override { OnTabClick(); }

protected:
    bool isOn = false;
    bool isLocked = false;

    BOOST_DESCRIBE_CLASS(UIBaseTabButton, (Engine::Component), (OnTabClick), (), ())
};

}  // namespace UI
