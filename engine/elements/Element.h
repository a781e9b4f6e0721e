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

/// A box in a tree of boxes, whose looks and place come from style sheets by its classes.
///
/// Whoever makes an element owns it, and the tree only refers to it: it leaves its parent when it is gone. One that is
/// added with its `Own` belongs to the tree, and goes when it is removed.
class Element : public Object {
public:
    explicit Element(std::string name = {}) : name(std::move(name)) {}

    const std::string& Name() const { return name; }
    void SetName(std::string value) { name = std::move(value); }
    /// Whatever its maker wants to find again: the control to which it belongs.
    const std::any& Data() const { return data; }
    void SetData(std::any value) { data = std::move(value); }

    // Style classes, in the order in which they were added.
    const std::vector<std::string>& Classes() const { return classes; }
    bool HasClass(std::string_view name) const;
    void AddClass(std::string_view name);
    void RemoveClass(std::string_view name);
    void SetClass(std::string_view name, bool on) { on ? AddClass(name) : RemoveClass(name); }

    // The tree. A scroll view passes its children on to its content.
    Element* Parent() const { return parent.Get(); }
    std::vector<Ref<Element>> Children() { return Content().parts; }
    /// As the last child; it leaves its parent.
    void Add(Element& child) { Content().AddPart(child); }
    template <class T>
    T& Add(Own<T> child) {
        T& added = *child;
        Add(added);
        added.kept = std::move(child);
        return added;
    }
    /// Throws when it is no child of this one.
    void Remove(Element& child);
    void RemoveFromParent();
    /// Removes all children.
    void Clear();
    /// Where children go.
    virtual Element& Content() { return *this; }
    bool Contains(const Element& other) const;

    /// The first one of a type, itself included, whose name and classes are these; nothing named restricts nothing.
    template <class T = Element>
    Ref<T> Find(std::string_view name, std::initializer_list<std::string_view> classes = {}) {
        return FindWhere([&](Element& each) { return each.Is(name, classes) && dynamic_cast<T*>(&each); })
            .template As<T>();
    }
    /// The first one for which this is true: parents before children, earlier ones before later ones.
    Ref<Element> FindWhere(const std::function<bool(Element&)>& fits);

    /// The panel that shows it; null while it is in none.
    ElementPanel* Panel() const { return panel.Get(); }

    /// For it and all below, after the sheets of those above.
    void AddSheet(Ref<StyleSheet> sheet);
    InlineStyle& Style();
    /// As it was when the panel last looked: a change shows from the next frame on.
    const ElementStyle& ResolvedStyle() const { return resolved; }

    // As last laid out, in the panel's units; y points down.
    glm::vec2 Size() const { return size; }
    /// Has a `SizeEvent` come after the next layout, also when it keeps its size.
    void TellSizeAgain();
    /// Without padding and border.
    Rect ContentPlace() const;
    glm::vec2 ContentSize() const { return ContentPlace().size; }
    /// By its upper left corner, as it is seen.
    Rect PlaceInPanel() const;

    /// Calls the handler with each event of a kind that is sent to it or, if the kind bubbles, to something inside.
    template <class Event>
    Subscription On(std::function<void(Event&)> handler) {
        return HandlersOf<Event>().Subscribe(std::move(handler));
    }
    /// Tells it something; true when somebody stopped it.
    template <class Event>
    bool Send(Event& event);

    /// Whether the pointer meets it. What is inside can be met all the same.
    bool TakesPointer() const { return takesPointer; }
    void SetTakesPointer(bool takes);
    /// Takes the pointer, which is over it or something inside.
    bool IsHovered() const { return isHovered && takesPointer; }
    /// All that the pointer does up to its release comes to this element.
    void HoldPointer();
    void LetGoOfPointer();
    bool HoldsPointer() const;

    /// Keys go to it; before it is in a panel, from then on.
    void Focus();
    void Blur();
    bool HasFocus() const;

    // In real time, and only while it is in a panel: what was set before counts from the moment it joins.
    ElementTimer After(double milliseconds, std::function<void()> action);
    /// The first time comes with the next frame.
    ElementTimer Every(double milliseconds, std::function<void()> action);

protected:
    void OnGone() override;
    /// Puts a part of its own making into it, beside the content.
    void AddPart(Element& part);

    /// For elements whose contents are no children: how much room these want, and how much in a width.
    virtual std::optional<glm::vec2> MeasureContents(float /*widthAtMost*/) { return {}; }
    /// In its place in the panel, between its box and its children.
    virtual void PaintContents(ElementPainter& /*painter*/, const Rect& /*place*/) {}

    /// Its contents want another room, or its style moves those around it.
    void MarkLayoutChanged();
    void MarkLooksChanged();

private:
    friend class ElementLayout::Solver;
    friend class ElementPanel;
    friend class ElementPointer;
    friend class ElementStyling;
    friend class InlineStyle;
    friend class ScrollElement;

    struct AnyHandlers {
        virtual ~AnyHandlers() = default;
    };
    template <class Event>
    struct Handlers : AnyHandlers, Signal<Event&> {};

    template <class Event>
    static const void* KindOf() {
        static constexpr char kind = 0;
        return &kind;
    }
    AnyHandlers* FindHandlers(const void* kind) const;
    template <class Event>
    Handlers<Event>& HandlersOf() {
        if (auto* found = FindHandlers(KindOf<Event>())) return static_cast<Handlers<Event>&>(*found);
        return static_cast<Handlers<Event>&>(
            *handlers.emplace_back(KindOf<Event>(), std::make_unique<Handlers<Event>>()).second);
    }

    bool Is(std::string_view wantedName, std::initializer_list<std::string_view> wantedClasses) const;
    ElementTimer AddTimer(double first, double interval, std::function<void()> action);
    void StepTimers(Time::Point now);
    void PaintBox(ElementPainter& painter, const Rect& place) const;
    /// For it and all below.
    void SetPanel(ElementPanel* value);
    void MarkStyleChanged();

    /// Moves it without a layout.
    void SetShift(glm::vec2 way);

    void TakeStyle(const ElementStyle& style);
    /// Notes whose size is another one than everybody was told.
    void TakeSize(bool isShown, std::vector<Ref<Element>>& resized);

    /// From one look to the next.
    struct Transition {
        float opacity;
        glm::vec2 way;
        Time::Point begin;
    };
    /// How much of it is still to come: 1 to 0.
    float LeftOfTransition() const;
    bool StepTransition();
    float ShownOpacity() const;
    /// By how much it is moved out of its place.
    glm::vec2 Way() const;
    glm::vec2 ShownWay() const;
    /// In its parent, as it is seen.
    glm::vec2 ShownPlace() const { return box.place + ShownWay() + shift; }

    std::string name;
    std::vector<std::string> classes;
    std::any data;
    Ref<Element> parent;
    std::vector<Ref<Element>> parts;
    Own<Element> kept;  // itself, when it belongs to the tree
    Ref<ElementPanel> panel;
    std::vector<std::pair<const void*, std::unique_ptr<AnyHandlers>>> handlers;
    std::vector<std::shared_ptr<ElementTimer::State>> timers;

    std::vector<Ref<StyleSheet>> sheets;
    std::unique_ptr<InlineStyle> inlineStyle;
    ElementStyle resolved;
    std::shared_ptr<const StyleVariables> variables;
    bool isStyled = false;         // at least once
    bool isStyleOld = true;        // and so is that of all below
    bool isStyleOldBelow = false;  // somewhere
    std::optional<Transition> transition;

    ElementLayout::Box box;
    glm::vec2 size{0};  // as everybody was told
    glm::vec2 shift{0};
    bool takesPointer = true;
    bool isHovered = false;
    bool wantsFocus = false;
};

template <class Event>
bool Element::Send(Event& event) {
    event.target = this;
    for (Ref<Element> each = this; each && !event.IsStopped();) {
        const Ref<Element> next = Event::Bubbles ? each->Parent() : nullptr;  // handlers may end the element
        if (auto* found = each->FindHandlers(KindOf<Event>())) static_cast<Handlers<Event>&>(*found).CallAll(event);
        each = next;
    }
    return event.IsStopped();
}

}  // namespace Engine
