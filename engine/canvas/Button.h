#pragma once

#include "engine/canvas/Selectable.h"
#include "engine/objects/Signal.h"

namespace Engine {

class Button final : public Selectable, public IClickHandler {
public:
    Signal<>& Clicked() { return clicked; }
    /// Acts like a player's click: does nothing if the button is inactive, not interactable or destroyed.
    void Click();

    void OnClick(const PointerEvent&) override { Click(); }

private:
    Signal<> clicked;

    BOOST_DESCRIBE_CLASS(Button, (Selectable), (Click), (), ())
};

}  // namespace Engine
