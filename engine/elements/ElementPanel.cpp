/*
 * Keeps a tree of elements styled, laid out and painted, and feeds it with input. Pending changes
 * are held in dirty flags, which `LayOut` works off in passes; `Refresh` lays out once more and
 * rebuilds the batch only if a repaint is due. Positions are converted to the panel's units before
 * they reach the pointer, while keys and text go to the focused element or else to the root.
 */
#include "engine/elements/ElementPanel.h"

#include "engine/assets/Assets.h"
#include "engine/elements/ElementPainter.h"
#include "engine/frame/Screen.h"

#include <algorithm>
#include <utility>

#include <glm/gtc/matrix_transform.hpp>

namespace Engine {
namespace {

/// Limits the layout passes of one update: handlers of `SizeEvent` may change margins again and again.
constexpr int MaxPasses = 8;

std::vector<Ref<ElementPanel>>& ActiveInstances() {
    static auto& panels = *new std::vector<Ref<ElementPanel>>;
    return panels;
}

}  // namespace

ElementPanel::ElementPanel() : root(Make<Element>("Root")), pointer(*root) {
    root->SetTakesPointer(false);
    SetIcons({});
}

// The span views the live list. Enabling or disabling a panel can move its contents, so don't keep
// the span across either.
std::span<const Ref<ElementPanel>> ElementPanel::All() { return ActiveInstances(); }

void ElementPanel::OnEnabled() {
    ActiveInstances().emplace_back(this);
    Input::AddLayer(Ref<IInputLayer>(this));
    root->SetPanel(this);
}

void ElementPanel::OnDisabled() {
    std::erase(ActiveInstances(), Ref<ElementPanel>(this));
    root->SetPanel(nullptr);
}

void ElementPanel::OnGone() { root.Reset(); }

void ElementPanel::SetIcons(IconFinder finder) {
    // A name such as "icon:gear" reaches the finder as "gear", and gives an empty reference if
    // there is no finder. Other names are loaded as assets.
    styling.SetPictures([finder = std::move(finder)](const std::string& name) {
        constexpr std::string_view Icon = "icon:";
        if (!name.starts_with(Icon)) return Assets::TryLoad<Sprite>(name);
        return finder ? finder(name.substr(Icon.size())) : Ref<Sprite>();
    });
    root->MarkStyleChanged();
}

float ElementPanel::Scale() const {
    const auto window = Screen::WindowSize();
    return std::min(window.x, window.y) / ShortSide;
}

glm::vec2 ElementPanel::Size() const { return Screen::WindowSize() / Scale(); }

glm::vec2 ElementPanel::FromScreen(glm::vec2 point) const {
    const auto inWindow = point + Screen::Offset();
    return glm::vec2(inWindow.x, Screen::WindowSize().y - inWindow.y) / Scale();
}

void ElementPanel::SetFocus(Ref<Element> element) {
    if (focused == element) return;
    // `focused` changes before the events go out, as their handlers may move the focus again. If
    // it passes from A to B and A's handler gives it to C, the inner call notifies B and C, and
    // the check below then spares B a late `FocusEvent`.
    const auto previous = std::exchange(focused, element);
    const auto notify = [](const Ref<Element>& receiver, auto event) {
        if (!receiver) return;
        receiver->MarkStyleChanged();
        receiver->Send(event);
    };
    notify(previous, BlurEvent());
    if (focused == element) notify(element, FocusEvent());
}

bool ElementPanel::HandleInput(const InputEvent& event) {
    if (!IsActiveAndEnabled()) return false;
    if (const auto* move = std::get_if<PointerMoved>(&event)) return pointer.Move(FromScreen(move->position));
    if (const auto* wheel = std::get_if<WheelTurned>(&event))
        return pointer.TurnWheel(FromScreen(wheel->position), wheel->steps);
    if (const auto* release = std::get_if<PointerReleased>(&event)) {
        if (!release->isLost) return pointer.Release(FromScreen(release->position), release->button);
        pointer.Cancel();
        return true;
    }
    if (const auto* press = std::get_if<PointerPressed>(&event)) {
        const auto point = FromScreen(press->position);
        const auto hit = pointer.FindAt(point);
        // Comes before the press is passed on, so that a focus set while handling the press isn't
        // cleared here.
        if (focused && !(hit && focused->Contains(*hit))) SetFocus({});
        return pointer.Press(point, press->button, press->modifiers);
    }
    // While an element has the focus, the game gets no keys.
    const bool isEditing = static_cast<bool>(focused);
    // `isEditing` is settled before anything is sent, so a key whose handler drops the focus is
    // still kept from the game.
    const auto target = isEditing ? focused : Ref<Element>(root);
    if (const auto* key = std::get_if<KeyPressed>(&event)) {
        KeyEvent keyEvent;
        keyEvent.pressed = *key;
        return target->Send(keyEvent) || isEditing;
    }
    if (const auto* typed = std::get_if<TextTyped>(&event)) {
        TypeEvent typeEvent;
        typeEvent.text = typed->text;
        return target->Send(typeEvent) || isEditing;
    }
    return false;
}

void ElementPanel::UpdateAll() {
    // Updates may enable or disable panels, so the size is read anew each round and the panel is
    // copied out of the list.
    for (std::size_t i = 0; i < ActiveInstances().size(); ++i) {
        Log::Guard([panel = ActiveInstances()[i]] { panel->Update(); });
    }
}

void ElementPanel::Update() {
    const auto now = Time::UnscaledNow();
    for (std::size_t i = 0; i < timedElements.size(); ++i) {  // actions may add and remove elements
        if (const auto element = timedElements[i]) element->StepTimers(now);
    }
    if (!animatedElements.empty()) {
        // Set before finished elements are removed, so that the last step of a transition is
        // painted too.
        needsRepaint = true;
        std::erase_if(animatedElements, [](const auto& element) { return !element || !element->StepTransition(); });
    }
    LayOut();
}

void ElementPanel::LayOut() {
    if (std::exchange(lastWindowSize, Screen::WindowSize()) != Screen::WindowSize())
        isLayoutDirty = needsRepaint = true;
    const auto isDirty = [&] { return isLayoutDirty || root->isStyleDirty || root->isStyleDirtyBelow; };
    if (!isDirty()) return;
    // Whatever is still dirty after the last pass keeps its flags, and the next call carries on
    // with it.
    for (int pass = 0; pass < MaxPasses && isDirty(); ++pass) LayOutOnce();
    pointer.Refresh();
}

void ElementPanel::LayOutOnce() {
    styling.Update(*root);
    // Read after styling, so that a layout change flagged there is handled in this pass, and
    // cleared before the events, so that a change made by a handler leads to another pass.
    if (!std::exchange(isLayoutDirty, false)) return;
    needsRepaint = true;
    ElementLayout::LayOut(*root, Size());
    // Events wait until the walk over the tree is done, since handlers may change it. An element
    // can be gone by the time its turn comes.
    std::vector<Ref<Element>> resized;
    root->UpdateSizes(true, resized);
    for (const auto& element : resized) {
        if (!element) continue;
        SizeEvent event;
        event.size = element->size;
        element->Send(event);
    }
}

glm::mat4 ElementPanel::ToClip() const {
    return glm::translate(glm::mat4(1), {-1, -1, 0}) * glm::scale(glm::mat4(1), {2.0f / Size(), 1});
}

void ElementPanel::Refresh() {
    LayOut();
    if (!std::exchange(needsRepaint, false)) return;
    batch.Clear();
    ElementPainter painter(batch, Size(), Scale());
    Paint(*root, {0, 0}, painter);
}

void ElementPanel::Paint(Element& element, glm::vec2 parentPosition, ElementPainter& painter) const {
    const auto& style = element.resolved;
    const float ownOpacity = element.CurrentOpacity();
    if (style.display == DisplayStyle::None || ownOpacity <= 0) return;
    // Opacities multiply down the tree: 0.5 inside 0.5 paints at 0.25. This value and the clip are
    // put back at the end, so that siblings start from their parent's.
    const auto outerOpacity = std::exchange(painter.opacity, painter.opacity * ownOpacity);
    const auto outerClip = painter.clip;
    const Rect bounds{parentPosition + element.PositionInParent(), element.size};
    // An element that isn't visible still passes on to its children, which may have their own
    // visibility or reach outside its bounds.
    const bool isVisible = style.visibility == VisibilityStyle::Visible && bounds.Intersects(outerClip);
    if (isVisible) element.PaintBox(painter, bounds);
    if (style.overflow == OverflowStyle::Hidden) {
        const float border = style.borderWidth;
        // Set only after the box is painted, so that the border itself isn't cut off; contents and
        // children are confined to the area within it.
        painter.clip = outerClip.Intersection({bounds.min + border, bounds.size - 2 * border});
    }
    if (isVisible) element.PaintContents(painter, bounds);
    for (const auto& child : element.directChildren) Paint(*child, bounds.min, painter);
    painter.clip = outerClip;
    painter.opacity = outerOpacity;
}

}  // namespace Engine
