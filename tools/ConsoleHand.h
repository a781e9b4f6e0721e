#pragma once

#include "engine/elements/ElementPanel.h"
#include "engine/elements/ScrollElement.h"
#include "engine/elements/TextElement.h"
#include "engine/frame/Screen.h"

#include <algorithm>
#include <functional>
#include <initializer_list>
#include <stdexcept>
#include <string>
#include <string_view>

/// Finds what can be pressed in the developers' console by its words, for tests and rehearsals.
namespace ConsoleHand {

/// The lowest one around an element that has one of the classes; null when there is none.
inline Engine::Element* FindAround(Engine::Element* element, std::initializer_list<std::string_view> classes) {
    const auto fits = [&](std::string_view name) { return element->HasClass(name); };
    while (element && std::ranges::none_of(classes, fits)) element = element->Parent();
    return element;
}

inline bool IsShown(const Engine::Element& element) {
    for (const auto* each = &element; each; each = each->Parent()) {
        if (each->ResolvedStyle().display == Engine::DisplayStyle::None) return false;
    }
    return true;
}

inline void ForEachWords(Engine::Element& element, const std::function<void(Engine::TextElement&)>& visit) {
    if (!IsShown(element)) return;
    if (auto* words = dynamic_cast<Engine::TextElement*>(&element)) visit(*words);
    for (const auto& child : element.Children()) ForEachWords(*child, visit);
}

/// The row, button or field with these words, or the button in the row with those of `row`; of several the one on top.
/// Widgets without words are known by their class: "PipkinOverlayWidget".
inline Engine::Element& Find(std::string_view words, std::string_view row = {}) {
    Engine::Element* found = nullptr;
    const auto isInRow = [&](Engine::TextElement& text) {
        bool isFound = row.empty();
        if (auto* around = isFound ? nullptr : FindAround(&text, {"preference-control"})) {
            ForEachWords(*around, [&](auto& other) { isFound |= other.Text() == row; });
        }
        return isFound;
    };
    for (const auto& panel : Engine::ElementPanel::All()) {
        panel->LayOut();
        if (const auto widget = panel->Root().Find(words)) found = widget->Find("", {"interactable"}).Get();
        ForEachWords(panel->Root(), [&](auto& text) {
            auto* pressed = text.Text() == words ? FindAround(&text, {"interactable", "input-control"}) : nullptr;
            if (pressed && isInRow(text)) found = pressed;
        });
    }
    if (found) return *found;
    throw std::invalid_argument("Nothing in the console is called \"" + std::string(words) + "\"");
}

/// The element's middle in the screen's pixels; scrolls there.
inline glm::vec2 PlaceOf(Engine::Element& element) {
    auto& panel = *element.Panel();
    for (auto* each = element.Parent(); each; each = each->Parent()) {
        auto* view = dynamic_cast<Engine::ScrollElement*>(each);
        if (!view) continue;
        const auto way = element.PlaceInPanel().Center() - view->PlaceInPanel().Center();
        view->SetOffset(view->Offset() + way.y);
        panel.LayOut();
    }
    const auto middle = element.PlaceInPanel().Center();
    return glm::vec2(middle.x, panel.Size().y - middle.y) * panel.Scale();
}

}  // namespace ConsoleHand
