#include "engine/elements/ElementPanel.h"

#include "engine/frame/Screen.h"

#include <algorithm>
#include <vector>

namespace Engine {
namespace {

std::vector<Ref<ElementPanel>>& Working() {
    static auto& panels = *new std::vector<Ref<ElementPanel>>;
    return panels;
}

}  // namespace

ElementPanel::ElementPanel() : root(Make<Element>("Root")) {
    root->SetTakesPointer(false);
    auto& style = root->Style();
    style.Set(&ElementStyle::position, PositionStyle::Absolute);
    for (const auto side : {&ElementStyle::left, &ElementStyle::right, &ElementStyle::top, &ElementStyle::bottom})
        style.Set(side, 0);
}

std::span<const Ref<ElementPanel>> ElementPanel::All() { return Working(); }

void ElementPanel::OnEnabled() {
    Working().emplace_back(this);
    Input::AddLayer(Ref<IInputLayer>(this));
    root->SetPanel(this);
}

void ElementPanel::OnDisabled() {
    std::erase(Working(), Ref<ElementPanel>(this));
    root->SetPanel(nullptr);
}

void ElementPanel::OnGone() { root.Reset(); }

float ElementPanel::Scale() const {
    const auto window = Screen::WindowSize();
    return std::min(window.x, window.y) / ShortSide;
}

glm::vec2 ElementPanel::Size() const { return Screen::WindowSize() / Scale(); }

glm::vec2 ElementPanel::FromScreen(glm::vec2 point) const {
    const auto inWindow = point + Screen::Offset();
    return glm::vec2(inWindow.x, Screen::WindowSize().y - inWindow.y) / Scale();
}

bool ElementPanel::TakeInput(const InputEvent&) { return false; }

void ElementPanel::Update() {
    const auto now = Time::UnscaledNow();
    for (const auto& element : std::vector(timed)) {
        if (element) element->StepTimers(now);
    }
}

void ElementPanel::UpdateAll() {
    for (const auto& panel : std::vector(Working())) {
        if (panel) Log::Guard([&] { panel->Update(); });
    }
}

}  // namespace Engine
