#pragma once

#include "engine/elements/Element.h"
#include "engine/frame/Time.h"
#include "engine/tasks/Waits.h"

#include <algorithm>
#include <functional>
#include <string>
#include <string_view>
#include <vector>

namespace Orvex::Grimcase::Extensions {

/// Shorthands for single elements. Queries return the state as of the panel's last update.
inline namespace VisualElementExtensions {

/// Includes the element in the layout, or removes it.
void Display(Engine::Element& element, bool value);
bool IsDisplayed(const Engine::Element& element);
/// Shows or hides the element, which keeps its place in the layout.
void Visibility(Engine::Element& element, bool value);
bool IsVisibile(const Engine::Element& element);
void Overflow(Engine::Element& element, bool value);
/// False only if code has hidden the overflow; the sheets don't count.
bool IsOverflow(Engine::Element& element);

void RemoveFromClassList(Engine::Element& element, const std::function<bool(std::string_view)>& match);
/// Removes all classes that match, then adds the new one unless that is empty.
void AddRemoveFromClassList(
    Engine::Element& element, std::string_view classNameToAdd,
    const std::function<bool(std::string_view)>& removeMatch);
/// Replaces the class that begins with `prefix`, such as "text-style--", with `prefix` + `name`.
void SetPrefixedClass(Engine::Element& element, std::string_view prefix, std::string_view name);
/// Includes the element itself. Null if none has the class.
Engine::Element* GetFirstAncestorWithClass(Engine::Element* element, std::string_view className);

/// Waits up to a second, in real time, for an element of that type, name and classes, here or below. An empty name
/// matches any. Returns null if none appears.
template <class T>
Engine::Task<Engine::Ref<T>> QAsync(
    Engine::Ref<Engine::Element> element, std::string name, std::vector<std::string> classes = {}) {
    using namespace std::chrono_literals;
    const auto deadline = Engine::Time::UnscaledNow() + 1s;
    const auto matches = [&](Engine::Element& each) {
        return (name.empty() || each.Name() == name) && dynamic_cast<T*>(&each) &&
               std::ranges::all_of(classes, [&](const auto& one) { return each.HasClass(one); });
    };
    while (element) {
        if (const auto found = element->FindWhere(matches)) co_return found.template As<T>();
        if (Engine::Time::UnscaledNow() >= deadline) break;
        co_await Engine::NextFrame();
    }
    co_return nullptr;
}

}  // namespace VisualElementExtensions

/// Setters for several sides of an inline style at once.
inline namespace VisualElementStyleExtensions {

using Side = Engine::Length Engine::ElementStyle::*;

struct SetSidePair {
    Side first, second;

    void operator()(Engine::InlineStyle& style, Engine::Length one, Engine::Length other) const {
        style.Set(first, one);
        style.Set(second, other);
    }
    void operator()(Engine::InlineStyle& style, Engine::Length both) const { (*this)(style, both, both); }
};

struct SetSides {
    SetSidePair horizontal, vertical;

    void operator()(
        Engine::InlineStyle& style, Engine::Length left, Engine::Length right, Engine::Length top,
        Engine::Length bottom) const {
        horizontal(style, left, right);
        vertical(style, top, bottom);
    }
    void operator()(Engine::InlineStyle& style, Engine::Length leftAndRight, Engine::Length topAndBottom) const {
        horizontal(style, leftAndRight);
        vertical(style, topAndBottom);
    }
    void operator()(Engine::InlineStyle& style, Engine::Length all) const { (*this)(style, all, all); }
};

inline constexpr SetSidePair MarginHorizontal{&Engine::ElementStyle::marginLeft, &Engine::ElementStyle::marginRight};
inline constexpr SetSidePair MarginVertical{&Engine::ElementStyle::marginTop, &Engine::ElementStyle::marginBottom};
inline constexpr SetSides Margin{MarginHorizontal, MarginVertical};
inline constexpr SetSidePair PaddingHorizontal{&Engine::ElementStyle::paddingLeft, &Engine::ElementStyle::paddingRight};
inline constexpr SetSidePair PaddingVertical{&Engine::ElementStyle::paddingTop, &Engine::ElementStyle::paddingBottom};
inline constexpr SetSides Padding{PaddingHorizontal, PaddingVertical};
inline constexpr SetSidePair PositionHorizontal{&Engine::ElementStyle::left, &Engine::ElementStyle::right};
inline constexpr SetSidePair PositionVertical{&Engine::ElementStyle::top, &Engine::ElementStyle::bottom};
inline constexpr SetSides Position{PositionHorizontal, PositionVertical};

}  // namespace VisualElementStyleExtensions

}  // namespace Orvex::Grimcase::Extensions

namespace Orvex::PipkinConsole {
namespace Extensions = Grimcase::Extensions;
}
