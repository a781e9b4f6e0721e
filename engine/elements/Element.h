#pragma once

#include "engine/elements/ElementEvents.h"
#include "engine/elements/ElementLayout.h"
#include "engine/elements/ElementStyle.h"
#include "engine/elements/ElementTimer.h"
#include "engine/frame/Log.h"
#include "engine/objects/Own.h"
#include "engine/objects/Signal.h"
#include "engine/scene/RectTransform.h"

#include <any>
#include <functional>
#include <initializer_list>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace Engine {

class ElementPainter;
class ElementPanel;
class StyleSheet;

/// A node in a tree of boxes. Style sheets define its look and layout through its classes.
///
/// The creator owns an element, and the tree only refers to it: a destroyed element leaves its parent. An element added
/// with its `Own` belongs to the tree instead and is destroyed when removed.
class Element : public Object {
public:
    explicit Element(std::string name = {}) : name(std::move(name)) {}

    const std::string& Name() const { return name; }
    void SetName(std::string value) { name = std::move(value); }
    /// User data, such as the control that the element belongs to.
    const std::any& Data() const { return data; }
    void SetData(std::any value) { data = std::move(value); }

    // Style classes, in the order in which they were added.
    const std::vector<std::string>& Classes() const { return classes; }
    bool HasClass(std::string_view name) const;
    void AddClass(std::string_view name);
    void RemoveClass(std::string_view name);
    void SetClass(std::string_view name, bool on) { on ? AddClass(name) : RemoveClass(name); }

    // The tree. A scroll view's children are added to its `Content()`.
    Element* Parent() const { return parent.Get(); }
    std::vector<Ref<Element>> Children() { return Content().directChildren; }
    /// Appends a child, which leaves its previous parent.
    void Add(Element& child) { Content().AddDirectChild(child); }
    template <class T>
    T& Add(Own<T> child) {
        T& added = *child;
        Add(added);
        added.ownedSelf = std::move(child);
        return added;
    }
    /// Throws if `child` isn't a child of this element.
    void Remove(Element& child);
    void RemoveFromParent();
    /// Removes all children.
    void Clear();
    /// The element that children are added to.
    virtual Element& Content() { return *this; }
    bool Contains(const Element& other) const;

    /// Finds the first element of type `T`, here or below, with this name and these classes. An empty name matches any.
    template <class T = Element>
    Ref<T> Find(std::string_view name, std::initializer_list<std::string_view> classes = {}) {
        return FindWhere([&](Element& each) { return each.Matches(name, classes) && dynamic_cast<T*>(&each); })
            .template As<T>();
    }
    /// Finds the first match in depth-first order, starting with this element.
    Ref<Element> FindWhere(const std::function<bool(Element&)>& predicate);

    /// Null while the element is in no panel.
    ElementPanel* Panel() const { return panel.Get(); }

    /// Applies a style sheet here and below. Among equally strong rules, it overrides the sheets of ancestors.
    void AddSheet(Ref<StyleSheet> sheet);
    InlineStyle& Style();
    /// The style as of the panel's last update; later changes show in the next frame.
    const ElementStyle& ResolvedStyle() const { return resolved; }

    // As of the last layout pass, in the panel's units; y points down.
    glm::vec2 Size() const { return size; }
    /// Sends a `SizeEvent` after the next layout pass even if the size hasn't changed.
    void ResendSizeEvent();
    /// The area inside border and padding, relative to this element.
    Rect ContentRect() const;
    glm::vec2 ContentSize() const { return ContentRect().size; }
    /// The bounds in the panel, scrolling and translations included. `min` is the upper left corner.
    Rect BoundsInPanel() const;

    /// Subscribes to events of one type that are sent to this element or, if the type bubbles, to a descendant.
    template <class Event>
    Subscription On(std::function<void(Event&)> handler) {
        return HandlersOf<Event>().Subscribe(std::move(handler));
    }
    /// Dispatches an event to this element. Returns true if a handler stopped it.
    template <class Event>
    bool Send(Event& event);

    /// Whether the pointer can hit this element. Its descendants can be hit either way.
    bool TakesPointer() const { return takesPointer; }
    void SetTakesPointer(bool takes);
    /// Whether the pointer is over this element or a descendant. False if this element doesn't take the pointer.
    bool IsHovered() const { return isHovered && takesPointer; }
    /// Captures the pointer: moves and the release go to this element.
    void CapturePointer();
    void ReleasePointer();
    bool HasPointerCapture() const;

    /// Directs keys to this element; outside a panel, as soon as it joins one.
    void Focus();
    void Blur();
    bool HasFocus() const;

    // Timers. They run in real time while the element is in a panel; joining one restarts their initial delay.
    ElementTimer After(double milliseconds, std::function<void()> action);
    /// The first call comes in the next frame.
    ElementTimer Every(double milliseconds, std::function<void()> action);

protected:
    void OnGone() override;
    /// Adds a direct child, also where `Content()` is another element.
    void AddDirectChild(Element& child);

    /// For elements that draw contents of their own, such as text: returns the size these want within a width.
    virtual std::optional<glm::vec2> MeasureContents(float /*maxWidth*/) { return {}; }
    /// Paints these contents over the element's box and under its children. `bounds` are the element's in the panel.
    virtual void PaintContents(ElementPainter& /*painter*/, const Rect& /*bounds*/) {}

    /// Requests a layout pass: the contents' size or a style that affects the layout has changed.
    void MarkLayoutChanged();
    void MarkNeedsRepaint();

private:
    friend class ElementLayout::Solver;
    friend class ElementPanel;
    friend class ElementPointer;
    friend class ElementStyling;
    friend class InlineStyle;
    friend class ScrollElement;

    struct HandlersBase {
        virtual ~HandlersBase() = default;
    };
    template <class Event>
    struct Handlers : HandlersBase, Signal<Event&> {};

    template <class Event>
    static const void* TypeIdOf() {
        static constexpr char typeId = 0;
        return &typeId;
    }
    HandlersBase* FindHandlers(const void* typeId) const;
    template <class Event>
    Handlers<Event>& HandlersOf() {
        if (auto* found = FindHandlers(TypeIdOf<Event>())) return static_cast<Handlers<Event>&>(*found);
        return static_cast<Handlers<Event>&>(
            *handlers.emplace_back(TypeIdOf<Event>(), std::make_unique<Handlers<Event>>()).second);
    }

    bool Matches(std::string_view wantedName, std::initializer_list<std::string_view> wantedClasses) const;
    ElementTimer AddTimer(double delay, double interval, std::function<void()> action);
    void StepTimers(Time::Duration now);
    void PaintBox(ElementPainter& painter, const Rect& bounds) const;
    /// Also applies to all descendants.
    void SetPanel(ElementPanel* value);
    void MarkStyleChanged();

    /// Moves the element without a layout pass.
    void SetShift(glm::vec2 value);

    void ApplyStyle(const ElementStyle& style);
    /// Updates `size` here and below, and collects the elements for which it has changed.
    void UpdateSizes(bool isShown, std::vector<Ref<Element>>& resized);

    /// A running transition: the values it started from, and when.
    struct Transition {
        float opacity;
        glm::vec2 translation;
        Time::Duration startTime;
    };
    /// The remaining fraction of the transition, eased: from 1 to 0.
    float RemainingTransition() const;
    bool StepTransition();
    float CurrentOpacity() const;
    /// The style's `translate` in units.
    glm::vec2 TargetTranslation() const;
    glm::vec2 CurrentTranslation() const;
    /// The position in the parent, scrolling and translations included.
    glm::vec2 PositionInParent() const { return box.position + CurrentTranslation() + shift; }

    std::string name;
    std::vector<std::string> classes;
    std::any data;
    Ref<Element> parent;
    std::vector<Ref<Element>> directChildren;
    Own<Element> ownedSelf;  // this element itself, if the tree owns it
    Ref<ElementPanel> panel;
    std::vector<std::pair<const void*, std::unique_ptr<HandlersBase>>> handlers;
    std::vector<std::shared_ptr<ElementTimer::State>> timers;

    std::vector<Ref<StyleSheet>> sheets;
    std::unique_ptr<InlineStyle> inlineStyle;
    ElementStyle resolved;
    std::shared_ptr<const StyleVariables> variables;
    bool isStyled = false;           // since it joined the panel
    bool isStyleDirty = true;        // applies to all descendants, too
    bool isStyleDirtyBelow = false;  // in some descendant
    std::optional<Transition> transition;

    ElementLayout::Box box;
    glm::vec2 size{0};  // as last reported by a `SizeEvent`
    glm::vec2 shift{0};
    bool takesPointer = true;
    bool isHovered = false;
    bool wantsFocus = false;
};

template <class Event>
bool Element::Send(Event& event) {
    event.target = this;
    for (Ref<Element> each = this; each && !event.IsStopped();) {
        const Ref<Element> next = Event::Bubbles ? each->Parent() : nullptr;  // handlers may destroy the element
        if (auto* found = each->FindHandlers(TypeIdOf<Event>())) static_cast<Handlers<Event>&>(*found).CallAll(event);
        each = next;
    }
    return event.IsStopped();
}

}  // namespace Engine
