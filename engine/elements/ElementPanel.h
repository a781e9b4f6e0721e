#pragma once

#include "engine/drawing/Batch.h"
#include "engine/elements/Element.h"
#include "engine/elements/ElementPointer.h"
#include "engine/elements/ElementStyling.h"
#include "engine/input/Input.h"
#include "engine/scene/Component.h"

#include <functional>
#include <span>
#include <string>
#include <vector>

namespace Engine {

class FrameChanges;

/// Shows a tree of elements over the whole window, in front of all canvases, and gets input before them. Pointer input
/// that hits no element goes on to the game.
class ElementPanel final : public Component, public IInputLayer {
public:
    /// Units across the window's short side.
    static constexpr float ShortSide = 320;

    ElementPanel();

    /// Covers the whole panel and lets the pointer through.
    Element& Root() const { return *root; }

    /// In units.
    glm::vec2 Size() const;
    /// Pixels per unit.
    float Scale() const;

    /// Units scrolled per notch of the mouse wheel.
    void SetWheelStep(float units) { wheelStep = units; }
    float WheelStep() const { return wheelStep; }

    /// Resolves `url("icon:name")` in sheets. Other pictures are found by their path below `Assets/Bundles/`.
    using IconFinder = std::function<Ref<Sprite>(const std::string& name)>;
    void SetIcons(IconFinder finder);
    const StyleProperties::PictureFinder& Pictures() const { return styling.Pictures(); }

    bool HandleInput(const InputEvent& event) override;

    /// Updates styles and layout at once, for code that needs sizes now. Costs nothing if nothing has changed.
    void LayOut();

    // For `Drawing`.
    void MarkAllChanged() { needsRepaint = true; }
    void Refresh();
    void AddTo(FrameChanges& changes) const { batch.AddTo(changes, ToClip()); }
    void Draw(const Rect& part) { batch.Draw(ToClip(), part); }

    /// Runs the timers, styles and layout of all panels, once per frame.
    static void UpdateAll();
    /// All enabled panels.
    static std::span<const Ref<ElementPanel>> All();

private:
    friend class Element;
    friend class InlineStyle;

    void OnEnabled() override;
    void OnDisabled() override;
    void OnGone() override;

    /// Converts a point from the coordinates of `Input`.
    glm::vec2 FromScreen(glm::vec2 point) const;
    void Update();
    /// Runs one pass. Handlers of `SizeEvent` may make another one necessary.
    void LayOutOnce();
    void Paint(Element& element, glm::vec2 parentPosition, ElementPainter& painter) const;
    void SetFocus(Ref<Element> element);
    glm::mat4 ToClip() const;

    Own<Element> root;
    ElementStyling styling;
    ElementPointer pointer;
    Ref<Element> focused;
    float wheelStep = 120;

    std::vector<Ref<Element>> timedElements;     // with timers
    std::vector<Ref<Element>> animatedElements;  // in a transition
    Batch batch;
    glm::vec2 lastWindowSize{0};  // in pixels
    bool isLayoutDirty = true;
    bool needsRepaint = true;

    BOOST_DESCRIBE_CLASS(ElementPanel, (Component), (), (), ())
};

}  // namespace Engine
