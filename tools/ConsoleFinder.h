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

/// Finds clickable elements of the developers' console by their text, for tests and `rehearse`.
namespace ConsoleFinder {

/// Returns the element itself or its nearest ancestor that has one of the classes; null if there is none.
inline Engine::Element* FindClosest(Engine::Element* element, std::initializer_list<std::string_view> classes) {
    const auto hasClass = [&](std::string_view name) { return element->HasClass(name); };
    while (element && std::ranges::none_of(classes, hasClass)) element = element->Parent();
    return element;
}

inline bool IsShown(const Engine::Element& element) {
    for (const auto* each = &element; each; each = each->Parent()) {
        if (each->ResolvedStyle().display == Engine::DisplayStyle::None) return false;
    }
    return true;
}

inline void ForEachShown(Engine::Element& element, const std::function<void(Engine::Element&)>& visit) {
    if (!IsShown(element)) return;
    visit(element);
    for (const auto& child : element.Children()) ForEachShown(*child, visit);
}

inline bool HasText(const Engine::Element& element, std::string_view text) {
    const auto* textElement = dynamic_cast<const Engine::TextElement*>(&element);
    return textElement && textElement->Text() == text;
}

/// Returns the row, button or field with this text, or the button in the row that contains the text `row`. If there are
/// several, returns the topmost. Elements without text are found by the class of their control, such as
/// "PipkinOverlayWidget" or "IconButtonControl".
inline Engine::Element& Find(std::string_view text, std::string_view row = {}) {
    Engine::Element* found = nullptr;
    const auto isInRow = [&](Engine::Element& element) {
        bool isFound = row.empty();
        if (auto* closest = isFound ? nullptr : FindClosest(&element, {"preference-control"})) {
            ForEachShown(*closest, [&](auto& other) { isFound |= HasText(other, row); });
        }
        return isFound;
    };
    for (const auto& panel : Engine::ElementPanel::All()) {
        panel->LayOut();
        ForEachShown(panel->Root(), [&](auto& each) {
            const auto isClickable = [](auto& descendant) {
                return descendant.HasClass("interactable") && IsShown(descendant);
            };
            auto* clickable = each.Name() == text   ? each.FindWhere(isClickable).Get()
                              : HasText(each, text) ? FindClosest(&each, {"interactable", "input-control"})
                                                    : nullptr;
            if (clickable && isInRow(each)) found = clickable;
        });
    }
    if (found) return *found;
    throw std::invalid_argument("Nothing in the console is called \"" + std::string(text) + "\"");
}

/// Scrolls the element into view and returns its centre in screen pixels.
inline glm::vec2 ScrollIntoView(Engine::Element& element) {
    auto& panel = *element.Panel();
    for (auto* each = element.Parent(); each; each = each->Parent()) {
        auto* view = dynamic_cast<Engine::ScrollElement*>(each);
        if (!view) continue;
        const auto distance = element.BoundsInPanel().Center() - view->BoundsInPanel().Center();
        view->SetOffset(view->Offset() + distance.y);
        panel.LayOut();
    }
    return Engine::Screen::FromWindow(element.BoundsInPanel().Center() * panel.Scale());
}

}  // namespace ConsoleFinder
