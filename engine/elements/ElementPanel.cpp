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
    const auto last = std::exchange(focused, element);
    const auto tell = [](const Ref<Element>& who, auto event) {
        if (!who) return;
        who->MarkStyleChanged();
        who->Send(event);
    };
    tell(last, BlurEvent());
    if (focused == element) tell(element, FocusEvent());
}

bool ElementPanel::TakeInput(const InputEvent& event) {
    if (!IsActiveAndEnabled()) return false;
    if (const auto* move = std::get_if<PointerMoved>(&event)) return pointer.Move(FromScreen(move->position));
    if (const auto* wheel = std::get_if<WheelTurned>(&event))
        return pointer.Turn(FromScreen(wheel->position), wheel->steps);
    if (const auto* release = std::get_if<PointerReleased>(&event)) {
        if (!release->isLost) return pointer.Release(FromScreen(release->position), release->button);
        pointer.Lose();
        return true;
    }
    if (const auto* press = std::get_if<PointerPressed>(&event)) {
        const auto place = FromScreen(press->position);
        const auto met = pointer.FindAt(place);
        if (focused && !(met && focused->Contains(*met))) SetFocus({});
        return pointer.Press(place, press->button, press->modifiers);
    }
    // While an element has the focus, the game gets no keys.
    const bool isEditing = static_cast<bool>(focused);
    const auto target = isEditing ? focused : Ref<Element>(root);
    if (const auto* key = std::get_if<KeyPressed>(&event)) {
        KeyEvent told;
        told.pressed = *key;
        return target->Send(told) || isEditing;
    }
    if (const auto* typed = std::get_if<TextTyped>(&event)) {
        TypeEvent told;
        told.text = typed->text;
        return target->Send(told) || isEditing;
    }
    return false;
}

void ElementPanel::UpdateAll() {
    for (std::size_t i = 0; i < ActiveInstances().size(); ++i) {
        Log::Guard([panel = ActiveInstances()[i]] { panel->Update(); });
    }
}

void ElementPanel::Update() {
    const auto now = Time::UnscaledNow();
    for (std::size_t i = 0; i < timed.size(); ++i) {  // actions may add and remove elements
        if (const auto element = timed[i]) element->StepTimers(now);
    }
    if (!moving.empty()) {
        areLooksOld = true;
        std::erase_if(moving, [](const auto& element) { return !element || !element->StepTransition(); });
    }
    LayOut();
}

void ElementPanel::LayOut() {
    if (std::exchange(shownSize, Screen::WindowSize()) != Screen::WindowSize()) isLayoutOld = areLooksOld = true;
    const auto isOld = [&] { return isLayoutOld || root->isStyleOld || root->isStyleOldBelow; };
    if (!isOld()) return;
    for (int pass = 0; pass < MaxPasses && isOld(); ++pass) LayOutOnce();
    pointer.Refresh();
}

void ElementPanel::LayOutOnce() {
    styling.Update(*root);
    if (!std::exchange(isLayoutOld, false)) return;
    areLooksOld = true;
    ElementLayout::LayOut(*root, Size());
    std::vector<Ref<Element>> resized;
    root->TakeSize(true, resized);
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
    if (!std::exchange(areLooksOld, false)) return;
    batch.Clear();
    ElementPainter painter(batch, Size(), Scale());
    Paint(*root, {0, 0}, painter);
}

void ElementPanel::Paint(Element& element, glm::vec2 around, ElementPainter& painter) const {
    const auto& style = element.resolved;
    const float shown = element.ShownOpacity();
    if (style.display == DisplayStyle::None || shown <= 0) return;
    const auto opacity = std::exchange(painter.opacity, painter.opacity * shown);
    const auto clip = painter.clip;
    const Rect place{around + element.ShownPlace(), element.size};
    const bool isSeen = style.visibility == VisibilityStyle::Visible && place.Meets(clip);
    if (isSeen) element.PaintBox(painter, place);
    if (style.overflow == OverflowStyle::Hidden) {
        const float border = style.borderWidth;
        painter.clip = clip.Overlap({place.min + border, place.size - 2 * border});
    }
    if (isSeen) element.PaintContents(painter, place);
    for (const auto& part : element.parts) Paint(*part, place.min, painter);
    painter.clip = clip;
    painter.opacity = opacity;
}

}  // namespace Engine
