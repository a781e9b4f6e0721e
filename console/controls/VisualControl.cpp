/*
 * Keeps the tree of controls in step with the tree of elements as controls are added, removed,
 * cleared or destroyed, and plays transitions by swapping classes. The `parent` of a child is the
 * control it was added to, even where its element lies in a separate content container.
 */
#include "console/controls/VisualControl.h"

#include "console/shell/PipkinUtility.h"

#include <algorithm>
#include <any>
#include <utility>

namespace Orvex::PipkinConsole {

VisualControl::VisualControl(Engine::Own<Engine::Element> (*makeRoot)()) : root(makeRoot()) {
    // Stored as `VisualControl*` for derived classes too, since the `any_cast` in `ControlOf`
    // matches only that exact type.
    root->SetData(this);
    AddToClassList("visual-control");
}

VisualControl* VisualControl::ControlOf(const Engine::Element* element) {
    auto* const* control = element ? std::any_cast<VisualControl*>(&element->Data()) : nullptr;
    return control ? *control : nullptr;
}

void VisualControl::AddControl(VisualControl& control) {
    control.DetachFromParent();
    contentContainer->root->Add(*control.root);
    control.parent = this;
    children.emplace_back(&control);
}

Engine::Own<VisualControl> VisualControl::RemoveControl(VisualControl& control) {
    // Comes first because it throws for a control that isn't a child, before any link has changed.
    contentContainer->root->Remove(*control.root);
    control.DetachFromParent();
    return std::move(control.ownedSelf);
}

void VisualControl::DetachFromParent() {
    if (parent) std::erase(parent->children, Engine::Ref<VisualControl>(this));
    parent = nullptr;
}

void VisualControl::ClearControls() {
    contentContainer->root->Clear();
    // The list is emptied and `parent` cleared before a child is released, so a child that is
    // destroyed here doesn't edit the list through `DetachFromParent`.
    for (const auto& child : std::exchange(children, {})) {
        child->parent = nullptr;
        child->ownedSelf.Reset();
    }
}

void VisualControl::Play(const Transition& transition, std::function<void()> onEnd) {
    Extensions::AddRemoveFromClassList(
        *root, transition.start, [](std::string_view name) { return name.starts_with("transition--"); });
    const auto schedule = [this, number = ++transitionCount](double milliseconds, std::function<void()> action) {
        root->After(milliseconds, [this, number, action = std::move(action)] {
            // Each `Play` raises the count. If a second one begins early, the timers of the first
            // compare 1 with 2 and do nothing.
            if (number == transitionCount) action();
        });
    };
    schedule(PipkinUtility::TransitionTick, [this, end = transition.end] { AddToClassList(end); });
    if (onEnd) schedule(PipkinUtility::OverlayTransitionDuration, std::move(onEnd));
}

void VisualControl::OnGone() {
    DetachFromParent();
    for (const auto& child : std::exchange(children, {})) {
        child->parent = nullptr;
        // Releases a child that this control owned; one owned elsewhere lives on without a parent.
        child->ownedSelf.Reset();
    }
    parts.clear();
    root.Reset();
}

}  // namespace Orvex::PipkinConsole
