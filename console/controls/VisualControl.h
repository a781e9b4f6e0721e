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

/// Base of everything that the console shows. Each control has one root element, and controls form a tree parallel to
/// that of the elements. Their look comes from the style sheets alone.
///
/// The creator owns a control, and the tree only refers to it. A control added with its `Own`, as `New` returns it,
/// belongs to its parent until it is removed.
class VisualControl : public Engine::Object {
public:
    VisualControl() : VisualControl(MakeElement<Engine::Element>) {}

    Engine::Element& RootVisualElement() const { return *root; }

    /// The name of the class by default.
    const std::string& Name() const { return root->Name(); }
    void SetName(std::string name) { root->SetName(std::move(name)); }

    void AddToClassList(std::string_view className) { root->AddClass(className); }
    void RemoveFromClassList(std::string_view className) { root->RemoveClass(className); }
    void EnableInClassList(std::string_view className, bool enable) { root->SetClass(className, enable); }
    void ToggleInClassList(std::string_view className) { root->SetClass(className, !root->HasClass(className)); }
    bool ClassListContains(std::string_view className) const { return root->HasClass(className); }

    /// The control that this one was added to by `AddControl`.
    VisualControl* Parent() const { return parent.Get(); }
    const std::vector<Engine::Ref<VisualControl>>& Children() const { return children; }
    /// Appends a child. Its element goes into the content container.
    void AddControl(VisualControl& control);
    template <class T>
    T& AddControl(Engine::Own<T> control) {
        T& added = *control;
        AddControl(static_cast<VisualControl&>(added));
        added.ownedSelf = std::move(control);
        return added;
    }
    /// Returns the control if this one owned it. Throws if it isn't a child.
    Engine::Own<VisualControl> RemoveControl(VisualControl& control);
    bool ContainsChildControl(const VisualControl& control) const { return control.parent == this; }
    /// Empties the content container, including elements that belong to no control.
    void ClearControls();
    VisualControl& ContentContainer() const { return *contentContainer; }

    /// Returns the control of the first element with that name, here or below. Null if there is none, or if the element
    /// belongs to no control of type `T`.
    template <class T = VisualControl>
    T* Query(std::string_view name) const {
        return dynamic_cast<T*>(ControlOf(root->Find(name).Get()));
    }
    /// Returns the control whose root element this is; null if there is none.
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

    /// Plays a transition by adding its classes one after the other. `onEnd` is called when it is over, unless another
    /// one has begun by then.
    void Play(const Transition& transition, std::function<void()> onEnd = {});

    bool IsAttached() const { return root->Parent() != nullptr; }
    /// Adds the root element to any element, even one without a control.
    void SetParentVisualElement(Engine::Element& element) { element.Add(*root); }

protected:
    /// For controls whose root element has a special type: `VisualControl(MakeElement<ScrollElement>)`.
    explicit VisualControl(Engine::Own<Engine::Element> (*makeRoot)());
    template <class T>
    static Engine::Own<Engine::Element> MakeElement() {
        return Engine::Make<T>();
    }

    /// Adds a fixed part beside the content container. It isn't one of the `Children`.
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
    void DetachFromParent();

    Engine::Own<Engine::Element> root;
    Engine::Ref<VisualControl> contentContainer = this;
    Engine::Ref<VisualControl> parent;
    std::vector<Engine::Ref<VisualControl>> children;
    std::vector<Engine::Own<VisualControl>> parts;
    Engine::Own<VisualControl> ownedSelf;  // this control itself, if its parent owns it
    int transitionCount = 0;
};

}  // namespace Orvex::PipkinConsole
