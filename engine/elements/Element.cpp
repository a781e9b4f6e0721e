#include "engine/elements/Element.h"

#include "engine/elements/ElementPanel.h"
#include "engine/elements/StyleSheet.h"

#include <algorithm>
#include <stdexcept>
#include <utility>

namespace Engine {

bool Element::HasClass(std::string_view wanted) const { return std::ranges::find(classes, wanted) != classes.end(); }

void Element::AddClass(std::string_view added) {
    if (added.empty() || HasClass(added)) return;
    classes.emplace_back(added);
    MarkStyleChanged();
}

void Element::RemoveClass(std::string_view removed) {
    if (std::erase(classes, removed) > 0) MarkStyleChanged();
}

void Element::AddPart(Element& part) {
    if (part.Contains(*this)) throw std::invalid_argument("An element can't be put into itself: " + part.name);
    const auto hold = std::move(part.kept);
    part.RemoveFromParent();
    part.kept = std::move(const_cast<Own<Element>&>(hold));
    part.parent = this;
    parts.emplace_back(&part);
    part.SetPanel(panel.Get());
    MarkStyleChanged();
}

void Element::Remove(Element& child) {
    if (child.parent != &Content()) throw std::invalid_argument("It has no such child: " + child.name);
    child.RemoveFromParent();
}

void Element::RemoveFromParent() {
    const auto last = std::move(kept);
    if (!parent) return;
    parent->MarkStyleChanged();
    std::erase(parent->parts, Ref<Element>(this));
    parent = {};
    SetPanel(nullptr);
}

void Element::Clear() {
    for (const auto& child : Children()) {
        if (child) child->RemoveFromParent();
    }
}

bool Element::Contains(const Element& other) const {
    for (const auto* each = &other; each; each = each->Parent()) {
        if (each == this) return true;
    }
    return false;
}

bool Element::Is(std::string_view wantedName, std::initializer_list<std::string_view> wantedClasses) const {
    return (wantedName.empty() || name == wantedName) &&
           std::ranges::all_of(wantedClasses, [&](auto wanted) { return wanted.empty() || HasClass(wanted); });
}

Ref<Element> Element::FindWhere(const std::function<bool(Element&)>& fits) {
    if (fits(*this)) return this;
    for (const auto& part : parts) {
        if (auto found = part->FindWhere(fits)) return found;
    }
    return {};
}

void Element::AddSheet(Ref<StyleSheet> sheet) {
    sheets.push_back(std::move(sheet));
    MarkStyleChanged();
}

InlineStyle& Element::Style() {
    if (!inlineStyle) inlineStyle = std::make_unique<InlineStyle>(*this);
    return *inlineStyle;
}

void Element::MarkStyleChanged() {}

glm::vec2 Element::ContentSize() const { return size; }
Rect Element::PlaceInPanel() const { return {{0, 0}, size}; }

Element::AnyHandlers* Element::FindHandlers(const void* kind) const {
    const auto found = std::ranges::find(handlers, kind, [](const auto& entry) { return entry.first; });
    return found == handlers.end() ? nullptr : found->second.get();
}

void Element::HoldPointer() {
    if (panel) panel->holder = this;
}
void Element::LetGoOfPointer() {
    if (HoldsPointer()) panel->holder = {};
}
bool Element::HoldsPointer() const { return panel && panel->holder == this; }

void Element::Focus() {
    if (panel) panel->focused = this;
}
void Element::Blur() {
    if (HasFocus()) panel->focused = {};
}
bool Element::HasFocus() const { return panel && panel->focused == this; }

ElementTimer Element::After(double milliseconds, std::function<void()> action) {
    return AddTimer(milliseconds, 0, std::move(action));
}

ElementTimer Element::Every(double milliseconds, std::function<void()> action) {
    return AddTimer(0, milliseconds, std::move(action));
}

ElementTimer Element::AddTimer(double first, double interval, std::function<void()> action) {
    ElementTimer timer;
    timer.state = std::make_shared<ElementTimer::State>();
    timer.state->action = std::move(action);
    timer.state->first = Time::FromMilliseconds(first);
    timer.state->interval = Time::FromMilliseconds(interval);
    timer.Resume();
    timers.push_back(timer.state);
    if (panel && timers.size() == 1) panel->timed.emplace_back(this);
    return timer;
}

void Element::StepTimers(Time::Point now) {
    for (const auto& timer : std::vector(timers)) {
        if (!panel) return;  // one of them took it out
        if (!timer->isOn || now < timer->due) continue;
        if (timer->interval > Time::Point(0)) {
            timer->due = std::max(timer->due + timer->interval, now);
        } else {
            timer->isOn = false;
            std::erase(timers, timer);
        }
        Log::Guard(timer->action);
    }
}

void Element::SetPanel(ElementPanel* value) {
    if (panel.Get() == value) return;
    if (panel) {
        LetGoOfPointer();
        Blur();
        std::erase(panel->timed, Ref<Element>(this));
    }
    panel = value;
    if (panel && !timers.empty()) {
        for (const auto& timer : timers) timer->due = Time::UnscaledNow() + timer->first;
        panel->timed.emplace_back(this);
    }
    if (value) {
        AttachEvent event;
        Send(event);
    } else {
        DetachEvent event;
        Send(event);
    }
    for (const auto& part : std::vector(parts)) {
        if (part && part->parent == this) part->SetPanel(panel.Get());
    }
}

void Element::OnGone() {
    handlers.clear();  // its maker is ending it and needs no news
    RemoveFromParent();
    for (const auto& part : std::vector(parts)) {
        if (part) part->RemoveFromParent();
    }
}

}  // namespace Engine
