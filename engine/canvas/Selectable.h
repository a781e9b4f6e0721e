#pragma once

#include "engine/canvas/Image.h"
#include "engine/input/PointerHandlers.h"
#include "engine/scene/RectTransform.h"

namespace Engine {

/// Base class of controls. The face, an image, lightens under the pointer; while pressed, it shows another picture and
/// the content on it sinks.
class Selectable : public Component, public IPressHandler, public IHoverHandler {
public:
    /// Whether the control itself and all groups above are interactable.
    bool IsInteractable() const;
    void SetInteractable(bool on) { interactable = on; }

    void OnPress(const PointerEvent& event) override;
    void OnRelease(const PointerEvent& event) override;
    void OnHoverBegin(const PointerEvent& event) override;
    void OnHoverEnd(const PointerEvent& event) override;

protected:
    void OnCreated() override;
    void OnLateUpdate() override;
    void OnDisabled() override;

    bool interactable = true;
    OptionalRef<Image> face;  // the image on the same object if unset
    OptionalRef<Sprite> pressedSprite;
    OptionalRef<Sprite> disabledSprite;
    OptionalRef<RectTransform> content;
    float sink = 14;  // how far the content moves down while pressed

private:
    enum class State { Normal, Hovered, Pressed, Disabled };
    void ShowState(State state);

    OptionalRef<Sprite> normalSprite;
    State shownState = State::Normal;
    bool isPressed = false;
    bool isHovered = false;

    BOOST_DESCRIBE_CLASS(
        Selectable, (Component), (), (interactable, face, pressedSprite, disabledSprite, content, sink), ())
};

}  // namespace Engine
