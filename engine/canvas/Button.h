#pragma once

#include "engine/canvas/Selectable.h"
#include "engine/objects/Signal.h"

namespace Engine {

/// Something to click on.
class Button final : public Selectable, public IClickHandler {
public:
    Signal<>& Clicked() { return clicked; }
    /// As a player's click would: nothing while it is switched off or can't be operated, or once it is destroyed.
    void Click();

    void OnClick(const PointerEvent&) override { Click(); }

private:
    Signal<> clicked;

    BOOST_DESCRIBE_CLASS(Button, (Selectable), (Click), (), ())
};

}  // namespace Engine
