#pragma once

#include "engine/canvas/Graphic.h"
#include "engine/input/PointerHandlers.h"
#include "engine/scene/RectTransform.h"

namespace Engine {

/// Base of what a player can operate. It shows whether it can be, and whether the pointer is on it.
class Selectable : public Component, public IPressHandler, public IHoverHandler {
public:
    /// Its own switch and those of all groups above.
    bool IsInteractable() const;
    void SetInteractable(bool on) { interactable = on; }

    void OnPress(const PointerEvent& event) override;
    void OnRelease(const PointerEvent& event) override;
    void OnHoverBegin(const PointerEvent& event) override;
    void OnHoverEnd(const PointerEvent& event) override;

protected:
    enum class Look { Normal, Hovered, Pressed, Disabled };

    void OnLateUpdate() override;
    void OnDisabled() override;
    virtual void Show(Look look);

    bool interactable = true;

private:
    Look shown = Look::Normal;
    bool isPressed = false;
    bool isHovered = false;

    BOOST_DESCRIBE_CLASS(Selectable, (Component), (), (interactable), ())
};

}  // namespace Engine
