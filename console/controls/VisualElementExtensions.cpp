/*
 * Writes display, visibility and overflow to the inline style, reads them back, and swaps classes
 * by a test on their names. `SetPrefixedClass` supplies a prefix test to `AddRemoveFromClassList`,
 * which clears the matches before it adds.
 */
#include "console/controls/VisualElementExtensions.h"

namespace Orvex::Grimcase::Extensions {

using Engine::Element;
using Engine::ElementStyle;

inline namespace VisualElementExtensions {

void Display(Element& element, bool value) {
    element.Style().Set(&ElementStyle::display, value ? Engine::DisplayStyle::Flex : Engine::DisplayStyle::None);
}
// Reads the resolved style, so a call of `Display` shows here only after the panel's next update.
bool IsDisplayed(const Element& element) { return element.ResolvedStyle().display != Engine::DisplayStyle::None; }

void Visibility(Element& element, bool value) {
    element.Style().Set(
        &ElementStyle::visibility, value ? Engine::VisibilityStyle::Visible : Engine::VisibilityStyle::Hidden);
}
bool IsVisibile(const Element& element) {
    return element.ResolvedStyle().visibility != Engine::VisibilityStyle::Hidden;
}

void Overflow(Element& element, bool value) {
    element.Style().Set(
        &ElementStyle::overflow, value ? Engine::OverflowStyle::Visible : Engine::OverflowStyle::Hidden);
}
// Reads the inline value that `Overflow` writes, not the resolved style.
bool IsOverflow(Element& element) {
    return element.Style().Get(&ElementStyle::overflow) != Engine::OverflowStyle::Hidden;
}

void RemoveFromClassList(Element& element, const std::function<bool(std::string_view)>& match) {
    // Copies the list because `RemoveClass` changes it during the loop.
    for (const auto& name : std::vector(element.Classes())) {
        if (match(name)) element.RemoveClass(name);
    }
}

void AddRemoveFromClassList(
    Element& element, std::string_view classNameToAdd, const std::function<bool(std::string_view)>& removeMatch) {
    // Removal comes first, so a new class that matches as well isn't lost.
    RemoveFromClassList(element, removeMatch);
    if (!classNameToAdd.empty()) element.AddClass(classNameToAdd);
}

void SetPrefixedClass(Element& element, std::string_view prefix, std::string_view name) {
    // With "text-style--" and "Info", "text-style--Default" goes and "text-style--Info" comes,
    // while classes with other prefixes stay.
    AddRemoveFromClassList(element, std::string(prefix).append(name), [prefix](std::string_view each) {
        return each.starts_with(prefix);
    });
}

Element* GetFirstAncestorWithClass(Element* element, std::string_view className) {
    while (element && !element->HasClass(className)) element = element->Parent();
    // Null if the walk went past the topmost element, or if it began with null.
    return element;
}

}  // namespace VisualElementExtensions

}  // namespace Orvex::Grimcase::Extensions
