#include "engine/elements/Element.h"

#include "engine/elements/ElementPainter.h"
#include "engine/elements/ElementPanel.h"
#include "engine/elements/StyleProperties.h"
#include "engine/elements/StyleSheet.h"
#include "engine/motion/Ease.h"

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
    auto hold = std::move(part.kept);
    part.RemoveFromParent();
    part.kept = std::move(hold);
    part.parent = this;
    parts.emplace_back(&part);
    part.MarkStyleChanged();
    MarkLayoutChanged();
    part.SetPanel(panel.Get());
}

void Element::Remove(Element& child) {
    if (child.parent != &Content()) throw std::invalid_argument("It has no such child: " + child.name);
    child.RemoveFromParent();
}

void Element::RemoveFromParent() {
    const auto last = std::move(kept);
    if (!parent) return;
    parent->MarkLayoutChanged();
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

void Element::MarkStyleChanged() {
    isStyleOld = true;
    for (auto* above = Parent(); above && !above->isStyleOldBelow; above = above->Parent())
        above->isStyleOldBelow = true;
}

void Element::MarkLayoutChanged() {
    for (auto* each = this; each; each = each->Parent()) each->box.Forget();
    if (panel) panel->isLayoutOld = true;
}

void Element::MarkLooksChanged() {
    if (panel) panel->areLooksOld = true;
}

void Element::SetTakesPointer(bool takes) {
    if (std::exchange(takesPointer, takes) != takes && isHovered) MarkStyleChanged();
}

void Element::TakeStyle(const ElementStyle& style) {
    const bool wasStyled = std::exchange(isStyled, true);
    if (wasStyled && style == resolved) return;
    if (!wasStyled || !StyleProperties::HaveSameLayout(style, resolved)) MarkLayoutChanged();
    MarkLooksChanged();
    const Transition from{ShownOpacity(), ShownWay(), Time::UnscaledNow()};
    const auto [fades, moves] = style.transitionProperty;
    const bool goesOver =
        wasStyled && style.transitionDuration > 0 &&
        ((fades && style.opacity != resolved.opacity) || (moves && style.translate != resolved.translate));
    const bool jumps = style.opacity != resolved.opacity || style.translate != resolved.translate;
    resolved = style;
    if (goesOver) {
        transition = {fades ? from.opacity : style.opacity, moves ? from.way : Way(), from.begin};
        if (panel && std::ranges::find(panel->moving, this) == panel->moving.end()) panel->moving.emplace_back(this);
    } else if (jumps) {
        transition.reset();
    }
}

float Element::RemainingTransition() const {
    if (!transition) return 0;
    constexpr Ease Paces[] = {Ease::Linear, Ease::InQuad, Ease::OutQuad, Ease::InOutQuad};
    const auto passed = static_cast<float>(Time::Seconds(Time::UnscaledNow() - transition->begin));
    const float share = resolved.transitionDuration > 0 ? std::min(passed / resolved.transitionDuration, 1.0f) : 1;
    return 1 - Eased(Paces[static_cast<std::size_t>(resolved.transitionTimingFunction)], share);
}

/// Returns false once the transition has ended.
bool Element::StepTransition() {
    if (RemainingTransition() <= 0) transition.reset();
    return transition.has_value();
}

float Element::ShownOpacity() const {
    return transition ? glm::mix(resolved.opacity, transition->opacity, RemainingTransition()) : resolved.opacity;
}

glm::vec2 Element::Way() const {
    const auto length = [](Length length, float own) {
        return length.unit == Length::Unit::Percent ? length.value * own / 100 : length.value;
    };
    return {length(resolved.translate.x, size.x), length(resolved.translate.y, size.y)};
}

glm::vec2 Element::ShownWay() const {
    return transition ? glm::mix(Way(), transition->way, RemainingTransition()) : Way();
}

void Element::TakeSize(bool isShown, std::vector<Ref<Element>>& resized) {
    isShown = isShown && resolved.display != DisplayStyle::None;
    const auto now = isShown ? box.size : glm::vec2(0);
    if (std::exchange(size, now) != now) resized.emplace_back(this);
    for (const auto& part : parts) part->TakeSize(isShown, resized);
}

void Element::ResendSizeEvent() {
    size = glm::vec2(0);
    MarkLayoutChanged();
}

Rect Element::ContentRect() const { return {box.contentPlace, glm::max(size - box.edges, glm::vec2(0))}; }

Rect Element::BoundsInPanel() const {
    glm::vec2 place(0);
    for (const auto* each = this; each; each = each->Parent()) place += each->ShownPlace();
    return {place, size};
}

void Element::SetShift(glm::vec2 way) {
    if (std::exchange(shift, way) != way) MarkLooksChanged();
}

void Element::PaintBox(ElementPainter& painter, const Rect& place) const {
    const auto& style = resolved;
    const float border = style.borderWidth;
    // The background reaches half-way under the border, whose edges are soft.
    const Rect ground{place.min + border / 2, place.size - border};
    painter.Fill(ground, std::max(style.borderRadius - border / 2, 0.0f), style.backgroundColor);
    painter.Frame(place, style.borderRadius, border, style.borderColor);
    if (style.backgroundImage) {
        painter.Show(*style.backgroundImage, {place.min + border, place.size - 2 * border}, style.color);
    }
}

Element::AnyHandlers* Element::FindHandlers(const void* kind) const {
    const auto found = std::ranges::find(handlers, kind, [](const auto& entry) { return entry.first; });
    return found == handlers.end() ? nullptr : found->second.get();
}

void Element::CapturePointer() {
    if (panel) panel->pointer.Hold(*this);
}
void Element::ReleasePointer() {
    if (HasPointerCapture()) panel->pointer.LetGo();
}
bool Element::HasPointerCapture() const { return panel && panel->pointer.Holder() == this; }

void Element::Focus() {
    wantsFocus = !panel;
    if (panel) panel->SetFocus(this);
}
void Element::Blur() {
    wantsFocus = false;
    if (HasFocus()) panel->SetFocus({});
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
    if (panel && std::ranges::find(panel->timed, this) == panel->timed.end()) panel->timed.emplace_back(this);
    return timer;
}

void Element::StepTimers(Time::Duration now) {
    const auto count = timers.size();  // timers added by an action begin in the next frame
    for (std::size_t i = 0; i < std::min(count, timers.size()) && panel; ++i) {
        const auto timer = timers[i];
        if (!timer->isOn || now < timer->due) continue;
        const bool isOnce = timer->interval == Time::Duration(0);
        timer->isOver = isOnce;
        timer->isOn = !isOnce;
        timer->due = std::max(timer->due + timer->interval, now);
        Log::Guard(timer->action);
    }
    std::erase_if(timers, [](const auto& timer) { return timer->isOver; });
}

void Element::SetPanel(ElementPanel* value) {
    if (panel.Get() == value) return;
    if (panel) {
        panel->pointer.Forget(*this);
        Blur();
        std::erase(panel->timed, Ref<Element>(this));
        std::erase(panel->moving, Ref<Element>(this));
        transition.reset();
        isStyled = false;
        size = {};
    }
    panel = value;
    if (panel && !timers.empty()) {
        for (const auto& timer : timers) timer->due = Time::UnscaledNow() + timer->first;
        panel->timed.emplace_back(this);
    }
    if (panel) {
        AttachEvent event;
        Send(event);
        if (std::exchange(wantsFocus, false)) Focus();
    } else {
        DetachEvent event;
        Send(event);
    }
    for (const auto& part : std::vector(parts)) {
        if (part && part->parent == this) part->SetPanel(panel.Get());
    }
}

void Element::OnGone() {
    handlers.clear();  // the owner is destroying the element and needs no events
    RemoveFromParent();
    for (const auto& part : std::vector(parts)) {
        if (part) part->RemoveFromParent();
    }
}

}  // namespace Engine
