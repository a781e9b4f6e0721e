/*
 * Maintains the element tree and what follows from it: membership in a panel, dirty marks,
 * transitions, timers and focus. Changes to the tree or to classes don't compute anything at once;
 * they set flags here, on ancestors and on the panel. ApplyStyle and UpdateSizes then bring in the
 * new style and sizes, and the Step methods advance transitions and timers. SetPanel is the hub
 * for joining and leaving: it registers or unregisters the element, sends the event and then
 * descends to the children. Handlers and timer actions can change the tree, so loops that may run
 * them work on copies or check again.
 */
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

void Element::AddDirectChild(Element& child) {
    if (child.Contains(*this)) throw std::invalid_argument("An element can't be put into itself: " + child.name);
    // RemoveFromParent destroys an element that the tree owns, so the ownership is taken out
    // before the call and put back after it.
    auto ownership = std::move(child.ownedSelf);
    child.RemoveFromParent();
    child.ownedSelf = std::move(ownership);
    child.parent = this;
    directChildren.emplace_back(&child);
    child.MarkStyleChanged();
    MarkLayoutChanged();
    // Comes last, so that handlers of the AttachEvent find the child in its new place. A move
    // within one panel also detaches and attaches, because RemoveFromParent has set the child's
    // panel to null.
    child.SetPanel(panel.Get());
}

void Element::Remove(Element& child) {
    // Compares with Content(), since that is where Add puts children.
    if (child.parent != &Content()) throw std::invalid_argument("It has no such child: " + child.name);
    child.RemoveFromParent();
}

void Element::RemoveFromParent() {
    // If the tree owned this element, it is destroyed when this local goes out of scope, so the
    // members stay usable until the end of the method.
    const auto keepAlive = std::move(ownedSelf);
    if (!parent) return;
    parent->MarkLayoutChanged();
    std::erase(parent->directChildren, Ref<Element>(this));
    parent = {};
    SetPanel(nullptr);
}

void Element::Clear() {
    // Children() returns a copy, so the removals don't disturb the loop. A handler that runs
    // meanwhile may destroy a later child, hence the null check.
    for (const auto& child : Children()) {
        if (child) child->RemoveFromParent();
    }
}

bool Element::Contains(const Element& other) const {
    // Climbs from the other element to the root, so an element also contains itself.
    // AddDirectChild relies on that to refuse adding an element to itself.
    for (const auto* each = &other; each; each = each->Parent()) {
        if (each == this) return true;
    }
    return false;
}

bool Element::Matches(std::string_view wantedName, std::initializer_list<std::string_view> wantedClasses) const {
    return (wantedName.empty() || name == wantedName) &&
           std::ranges::all_of(wantedClasses, [&](auto wanted) { return wanted.empty() || HasClass(wanted); });
}

Ref<Element> Element::FindWhere(const std::function<bool(Element&)>& predicate) {
    if (predicate(*this)) return this;
    for (const auto& child : directChildren) {
        if (auto found = child->FindWhere(predicate)) return found;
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
    isStyleDirty = true;
    // An ancestor that is already marked has marked ancestors up to the root, so the climb can
    // stop there. AddDirectChild keeps this true by calling this method once the new parent is
    // set.
    for (auto* ancestor = Parent(); ancestor && !ancestor->isStyleDirtyBelow; ancestor = ancestor->Parent())
        ancestor->isStyleDirtyBelow = true;
}

void Element::MarkLayoutChanged() {
    // The cached measurements of every ancestor may depend on this element, so they are dropped up
    // to the root.
    for (auto* each = this; each; each = each->Parent()) each->box.Invalidate();
    if (panel) panel->isLayoutDirty = true;
}

void Element::MarkNeedsRepaint() {
    if (panel) panel->needsRepaint = true;
}

void Element::SetTakesPointer(bool takes) {
    if (std::exchange(takesPointer, takes) != takes && isHovered) MarkStyleChanged();
}

void Element::ApplyStyle(const ElementStyle& style) {
    const bool wasStyled = std::exchange(isStyled, true);
    if (wasStyled && style == resolved) return;
    if (!wasStyled || !StyleProperties::HaveSameLayout(style, resolved)) MarkLayoutChanged();
    MarkNeedsRepaint();
    // Has to be read before `resolved` is replaced, because the current values are mixed with the
    // old target. A fade from 1 to 0 that is reversed at 0.5 thus goes on from 0.5 without a jump.
    const Transition from{CurrentOpacity(), CurrentTranslation(), Time::UnscaledNow()};
    const auto [fades, moves] = style.transitionProperty;
    const bool isAnimated =
        wasStyled && style.transitionDuration > 0 &&
        ((fades && style.opacity != resolved.opacity) || (moves && style.translate != resolved.translate));
    const bool jumps = style.opacity != resolved.opacity || style.translate != resolved.translate;
    resolved = style;
    if (isAnimated) {
        // A property that isn't animated starts at its new target, so mixing leaves it constant.
        // TargetTranslation() already reads the new style here.
        transition = {
            fades ? from.opacity : style.opacity, moves ? from.translation : TargetTranslation(), from.startTime};
        if (panel && std::ranges::find(panel->animatedElements, this) == panel->animatedElements.end())
            panel->animatedElements.emplace_back(this);
    } else if (jumps) {
        transition.reset();
    }
}

float Element::RemainingTransition() const {
    if (!transition) return 0;
    // Indexed by the value of transitionTimingFunction, so the order has to match that enum.
    constexpr Ease Easings[] = {Ease::Linear, Ease::InQuad, Ease::OutQuad, Ease::InOutQuad};
    const auto elapsed = static_cast<float>(Time::Seconds(Time::UnscaledNow() - transition->startTime));
    // With a duration of 2 seconds and 0.5 elapsed, progress is 0.25, and linear easing leaves
    // 0.75. A duration of 0 counts as finished.
    const float progress = resolved.transitionDuration > 0 ? std::min(elapsed / resolved.transitionDuration, 1.0f) : 1;
    return 1 - Eased(Easings[static_cast<std::size_t>(resolved.transitionTimingFunction)], progress);
}

/// Returns false once the transition has ended.
bool Element::StepTransition() {
    if (RemainingTransition() <= 0) transition.reset();
    return transition.has_value();
}

float Element::CurrentOpacity() const {
    // The remaining fraction weighs the start value: from 1 to 0.2 with 0.75 remaining gives 0.8.
    return transition ? glm::mix(resolved.opacity, transition->opacity, RemainingTransition()) : resolved.opacity;
}

glm::vec2 Element::TargetTranslation() const {
    const auto length = [](Length length, float ownSize) {
        // Percentages refer to the element's own size: 50 percent of 80 gives 40.
        return length.unit == Length::Unit::Percent ? length.value * ownSize / 100 : length.value;
    };
    return {length(resolved.translate.x, size.x), length(resolved.translate.y, size.y)};
}

glm::vec2 Element::CurrentTranslation() const {
    return transition ? glm::mix(TargetTranslation(), transition->translation, RemainingTransition())
                      : TargetTranslation();
}

void Element::UpdateSizes(bool isShown, std::vector<Ref<Element>>& resized) {
    // Hiding an element gives its whole subtree the size zero, while the boxes keep their last
    // layout.
    isShown = isShown && resolved.display != DisplayStyle::None;
    const auto newSize = isShown ? box.size : glm::vec2(0);
    if (std::exchange(size, newSize) != newSize) resized.emplace_back(this);
    for (const auto& child : directChildren) child->UpdateSizes(isShown, resized);
}

void Element::ResendSizeEvent() {
    // Against zero, the next UpdateSizes sees a change for a box that has a size.
    size = glm::vec2(0);
    MarkLayoutChanged();
}

// A hidden element has size zero but may keep its edges, so the difference is limited to zero.
Rect Element::ContentRect() const { return {box.contentPosition, glm::max(size - box.edges, glm::vec2(0))}; }

Rect Element::BoundsInPanel() const {
    glm::vec2 position(0);
    for (const auto* each = this; each; each = each->Parent()) position += each->PositionInParent();
    return {position, size};
}

void Element::SetShift(glm::vec2 value) {
    if (std::exchange(shift, value) != value) MarkNeedsRepaint();
}

void Element::PaintBox(ElementPainter& painter, const Rect& bounds) const {
    const auto& style = resolved;
    const float border = style.borderWidth;
    // The background reaches half-way under the border, whose edges are soft.
    const Rect background{bounds.min + border / 2, bounds.size - border};
    painter.Fill(background, std::max(style.borderRadius - border / 2, 0.0f), style.backgroundColor);
    painter.Stroke(bounds, style.borderRadius, border, style.borderColor);
    if (style.backgroundImage) {
        painter.DrawSprite(*style.backgroundImage, {bounds.min + border, bounds.size - 2 * border}, style.color);
    }
}

Element::HandlersBase* Element::FindHandlers(const void* typeId) const {
    const auto found = std::ranges::find(handlers, typeId, [](const auto& entry) { return entry.first; });
    return found == handlers.end() ? nullptr : found->second.get();
}

void Element::CapturePointer() {
    if (panel) panel->pointer.Capture(*this);
}
void Element::ReleasePointer() {
    if (HasPointerCapture()) panel->pointer.ReleaseCapture();
}
bool Element::HasPointerCapture() const { return panel && panel->pointer.CaptureTarget() == this; }

void Element::Focus() {
    // Outside a panel the wish is only noted; SetPanel fulfils it after the AttachEvent.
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
    // The interval also tells the kinds apart: StepTimers treats 0 as a timer that runs once.
    return AddTimer(0, milliseconds, std::move(action));
}

ElementTimer Element::AddTimer(double delay, double interval, std::function<void()> action) {
    ElementTimer timer;
    timer.state = std::make_shared<ElementTimer::State>();
    timer.state->action = std::move(action);
    timer.state->delay = Time::FromMilliseconds(delay);
    timer.state->interval = Time::FromMilliseconds(interval);
    timer.Resume();
    timers.push_back(timer.state);
    if (panel && std::ranges::find(panel->timedElements, this) == panel->timedElements.end())
        panel->timedElements.emplace_back(this);
    return timer;
}

void Element::StepTimers(Time::Duration now) {
    const auto count = timers.size();  // timers added by an action begin in the next frame
    // An action may take the element out of its panel, which ends the loop.
    for (std::size_t i = 0; i < std::min(count, timers.size()) && panel; ++i) {
        // A copy of the shared pointer keeps the state alive if an action adds timers and the
        // vector moves its storage.
        const auto timer = timers[i];
        if (!timer->isRunning || now < timer->dueTime) continue;
        const bool isOnce = timer->interval == Time::Duration(0);
        // The state is updated before the action runs, so that it doesn't overwrite what the
        // action does to its own timer.
        timer->isFinished = isOnce;
        timer->isRunning = !isOnce;
        // Keeps the rhythm without making up for all missed calls. With an interval of 100 and due
        // at 1000, a step at 1010 sets 1100, but a step at 1350 sets 1350.
        timer->dueTime = std::max(timer->dueTime + timer->interval, now);
        Log::Guard(timer->action);
    }
    std::erase_if(timers, [](const auto& timer) { return timer->isFinished; });
}

void Element::SetPanel(ElementPanel* value) {
    if (panel.Get() == value) return;
    if (panel) {
        // Everything up to the assignment below still needs the old panel. Resetting isStyled and
        // size makes the next panel apply the first style without a transition and report the size
        // anew.
        panel->pointer.Forget(*this);
        Blur();
        std::erase(panel->timedElements, Ref<Element>(this));
        std::erase(panel->animatedElements, Ref<Element>(this));
        transition.reset();
        isStyled = false;
        size = {};
    }
    panel = value;
    if (panel && !timers.empty()) {
        for (const auto& timer : timers) timer->dueTime = Time::UnscaledNow() + timer->delay;
        panel->timedElements.emplace_back(this);
    }
    if (panel) {
        AttachEvent event;
        Send(event);
        if (std::exchange(wantsFocus, false)) Focus();
    } else {
        DetachEvent event;
        Send(event);
    }
    // Handlers may have changed the children or moved this element, so the loop runs over a copy,
    // skips children that have left, and passes on the current panel instead of `value`.
    for (const auto& child : std::vector(directChildren)) {
        if (child && child->parent == this) child->SetPanel(panel.Get());
    }
}

void Element::OnGone() {
    handlers.clear();  // the owner is destroying the element and needs no events
    RemoveFromParent();
    // RemoveFromParent erases from directChildren, so the loop needs a copy. Children that the
    // tree owns are destroyed here; the others live on without a parent.
    for (const auto& child : std::vector(directChildren)) {
        if (child) child->RemoveFromParent();
    }
}

}  // namespace Engine
