/*
 * Builds elements depth first from JSON, with missing members read as empty strings.
 */
#include "engine/elements/ElementTree.h"

#include "engine/elements/TextElement.h"
#include "engine/fields/JsonDocument.h"

#include <sstream>
#include <string>

namespace Engine {

Element& AddTree(Element& parent, const JsonValue& tree) {
    const auto read = [&](std::string_view member) {
        const auto* value = tree.Find(member);
        return value ? std::string(value->Text()) : std::string();
    };
    // Even an empty "text" makes a `TextElement`.
    auto created = tree.Find("text") ? Own<Element>(Make<TextElement>(read("text"))) : Make<Element>();
    // Added before its style is set, as `SetText` finds pictures through the element's panel.
    auto& element = parent.Add(std::move(created));
    element.SetName(read("name"));
    std::istringstream classes(read("classes"));
    // Splits at any whitespace, so extra spaces add no empty classes.
    for (std::string each; classes >> each;) element.AddClass(each);
    if (const auto style = read("style"); !style.empty()) element.Style().SetText(style);
    if (const auto* children = tree.Find("children")) {
        for (const auto& child : *children) AddTree(element, child);
    }
    return element;
}

}  // namespace Engine
