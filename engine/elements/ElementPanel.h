#pragma once

#include "engine/elements/Element.h"
#include "engine/input/Input.h"
#include "engine/scene/Component.h"

#include <functional>
#include <span>
#include <string>

namespace Engine {

/// Shows a tree of elements over the whole window, in front of all canvases, and is asked first for input. Where the
/// pointer meets no element, the game has it.
class ElementPanel final : public Component, public IInputLayer {
public:
    /// Units across the window's short side.
    static constexpr float ShortSide = 320;

    ElementPanel();

    /// Covers the panel and lets the pointer through.
    Element& Root() const { return *root; }

    /// In units.
    glm::vec2 Size() const;
    /// Pixels of a unit.
    float Scale() const;
    /// From a point of the game's screen, as `Input` and `Screen` count them.
    glm::vec2 FromScreen(glm::vec2 point) const;

    /// Units that a notch of the wheel scrolls.
    void SetNotch(float units) { notch = units; }
    float Notch() const { return notch; }

    /// What `url("icon:name")` means in sheets.
    using IconFinder = std::function<Ref<Sprite>(const std::string& name)>;
    void SetIcons(IconFinder finder) { icons = std::move(finder); }

    bool TakeInput(const InputEvent& event) override;

    /// The frame's step: timers, styles, layout.
    static void UpdateAll();
    /// All that work.
    static std::span<const Ref<ElementPanel>> All();

private:
    friend class Element;

    void OnEnabled() override;
    void OnDisabled() override;
    void OnGone() override;
    void Update();

    Own<Element> root;
    float notch = 120;
    IconFinder icons;
    Ref<Element> focused;
    Ref<Element> holder;              // has the pointer up to its release
    std::vector<Ref<Element>> timed;  // they have timers

    BOOST_DESCRIBE_CLASS(ElementPanel, (Component), (), (), ())
};

}  // namespace Engine
