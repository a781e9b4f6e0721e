#pragma once

#include "engine/input/PointerHandlers.h"
#include "engine/scene/Component.h"

#include <functional>

#include <boost/describe/class.hpp>

namespace UI {

/// A tab's button. `UITabController` tells it what it is; how it shows that is up to the classes below it.
class UIBaseTabButton : public Engine::Component, public Engine::IClickHandler {
public:
    /// Called on a click. The controller sets it.
    std::function<void()> OnTabClicked;

    bool IsOn() const { return isOn; }
    bool IsLocked() const { return isLocked; }

    virtual void Select(bool instant) = 0;
    virtual void Deselect(bool instant) = 0;
    virtual void Lock() = 0;
    virtual void Unlock() = 0;

    /// As a click would; for scenes that name it.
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
