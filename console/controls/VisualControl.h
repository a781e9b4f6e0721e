#pragma once

#include "console/controls/Transitions.h"
#include "console/controls/VisualElementExtensions.h"
#include "engine/elements/Element.h"
#include "engine/objects/Own.h"

#include <functional>
#include <string>
#include <string_view>
#include <vector>

namespace Orvex::PipkinConsole {

/// Base of everything that the console shows: one element with its classes, and a tree of controls beside the tree of
/// elements. Looks come from the style sheets alone.
///
/// Whoever makes a control owns it, and the tree only refers to it. One that is added with its `Own` (so does `New`)
/// belongs to its parent, and goes when it is removed.
class VisualControl : public Engine::Object {
public:
    VisualControl() : VisualControl(MakeElement<Engine::Element>) {}

    Engine::Element& RootVisualElement() const { return *root; }

    /// At first that of its class.
    const std::string& Name() const { return root->Name(); }
    void SetName(std::string name) { root->SetName(std::move(name)); }

    void AddToClassList(std::string_view className) { root->AddClass(className); }
    void RemoveFromClassList(std::string_view className) { root->RemoveClass(className); }
    void EnableInClassList(std::string_view className, bool enable) { root->SetClass(className, enable); }
    void ToggleInClassList(std::string_view className) { root->SetClass(className, !root->HasClass(className)); }
    bool ClassListContains(std::string_view className) const { return root->HasClass(className); }

    /// The control that has adopted it.
    VisualControl* Parent() const { return parent.Get(); }
    const std::vector<Engine::Ref<VisualControl>>& Children() const { return children; }
    /// As the last child; its element goes into the content container.
    void AddControl(VisualControl& control);
    template <class T>
    T& AddControl(Engine::Own<T> control) {
        T& added = *control;
        AddControl(static_cast<VisualControl&>(added));
        added.kept = std::move(control);
        return added;
    }
    /// Gives it back if it belonged to this one; throws when it is no child of it.
    Engine::Own<VisualControl> RemoveControl(VisualControl& control);
    bool ContainsChildControl(const VisualControl& control) const { return control.parent == this; }
    /// Empties the content container, also of elements that belong to no control.
    void ClearControls();
    VisualControl& ContentContainer() const { return *contentContainer; }

    /// The control of the first element of that name, itself and all below included; null when there is none, or when
    /// it belongs to no control.
    template <class T = VisualControl>
    T* Query(std::string_view name) const {
        return dynamic_cast<T*>(ControlOf(root->Find(name).Get()));
    }
    /// Whose root the element is; null when it is nobody's.
    static VisualControl* ControlOf(const Engine::Element* element);

    bool Display() const { return Extensions::IsDisplayed(*root); }
    void SetDisplay(bool value) { Extensions::Display(*root, value); }
    bool Visibility() const { return Extensions::IsVisibile(*root); }
    void SetVisibility(bool value) { Extensions::Visibility(*root, value); }
    bool Overflow() const { return Extensions::IsOverflow(*root); }
    void SetOverflow(bool value) { Extensions::Overflow(*root, value); }
    float Opacity() const { return ResolvedStyle().opacity; }
    void SetOpacity(float value) { Style().Set(&Engine::ElementStyle::opacity, value); }
    Engine::InlineStyle& Style() const { return root->Style(); }
    const Engine::ElementStyle& ResolvedStyle() const { return root->ResolvedStyle(); }

    /// Gives it the transition's classes one after the other; the sheets make a movement of that. `atEnd` is called
    /// when it is over, unless another one has begun by then.
    void Play(const Transition& transition, std::function<void()> atEnd = {});

    bool IsAttached() const { return root->Parent() != nullptr; }
    /// Hangs it below an element that need not belong to a control.
    void SetParentVisualElement(Engine::Element& element) { element.Add(*root); }

protected:
    /// For controls with an element of a special kind: `VisualControl(MakeElement<ScrollElement>)`.
    explicit VisualControl(Engine::Own<Engine::Element> (*makeRoot)());
    template <class T>
    static Engine::Own<Engine::Element> MakeElement() {
        return Engine::Make<T>();
    }

    /// A fixed part: beside the content container, and in no list of children.
    template <class T>
    T& AddToRoot(Engine::Own<T> control) {
        T& added = *control;
        root->Add(*added.root);
        parts.push_back(std::move(control));
        return added;
    }
    void SetContentContainer(VisualControl& control) { contentContainer = &control; }

    void OnGone() override;

private:
    void LeaveParent();

    Engine::Own<Engine::Element> root;
    Engine::Ref<VisualControl> contentContainer = this;
    Engine::Ref<VisualControl> parent;
    std::vector<Engine::Ref<VisualControl>> children;
    std::vector<Engine::Own<VisualControl>> parts;
    Engine::Own<VisualControl> kept;  // itself, when it belongs to its parent
    int transitions = 0;
};

}  // namespace Orvex::PipkinConsole
