#pragma once

#include "engine/canvas/Image.h"
#include "engine/input/PointerHandlers.h"
#include "engine/scene/RectTransform.h"

namespace Engine {

/// Base of what a player can operate. Its face, an image, grows lighter under the pointer and sinks when pressed,
/// together with what lies on it.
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
    void OnCreated() override;
    void OnLateUpdate() override;
    void OnDisabled() override;

    bool interactable = true;
    OptionalRef<Image> face;  // the image on its own object when unset
    OptionalRef<Sprite> pressedSprite;
    OptionalRef<Sprite> disabledSprite;
    OptionalRef<RectTransform> content;
    float sink = 14;  // how much lower the content is while pressed

private:
    enum class Look { Normal, Hovered, Pressed, Disabled };
    void Show(Look look);

    OptionalRef<Sprite> usualSprite;
    Look shown = Look::Normal;
    bool isPressed = false;
    bool isHovered = false;

    BOOST_DESCRIBE_CLASS(
        Selectable, (Component), (), (interactable, face, pressedSprite, disabledSprite, content, sink), ())
};

}  // namespace Engine
