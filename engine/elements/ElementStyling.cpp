/*
 * Walks down the tree to the elements whose style is marked as changed and resolves each after its
 * parent, whose variables and inherited values it takes over. Matching rules are applied from the
 * weakest to the strongest, then the inline style, so later values win.
 */
#include "engine/elements/ElementStyling.h"

#include "engine/elements/Element.h"
#include "engine/elements/ElementPanel.h"

#include <algorithm>
#include <utility>

namespace Engine {

void ElementStyling::Update(Element& element) {
    const bool isDirty = std::exchange(element.isStyleDirty, false);
    // The exchange comes first in the condition, so this flag is cleared even if the element
    // itself is dirty.
    if (!std::exchange(element.isStyleDirtyBelow, false) && !isDirty) return;
    if (isDirty) Resolve(element);
    for (const auto& child : element.directChildren) {
        // Children inherit values and variables, so a resolved parent makes them dirty too.
        child->isStyleDirty |= isDirty;
        Update(*child);
    }
}

/// Collects the matching rules, the weakest first. Among equals, those from sheets further up the tree come first.
void ElementStyling::FindRules(const Element& element) {
    rules.clear();
    std::vector<const Element*> withSheets;
    for (const auto* each = &element; each; each = each->Parent()) {
        if (!each->sheets.empty()) withSheets.push_back(each);
    }
    // Collected from the element upwards, so reversed to begin with the sheets nearest the root.
    for (auto each = withSheets.rbegin(); each != withSheets.rend(); ++each) {
        for (const auto& sheet : (*each)->sheets) sheet->FindRules(element, rules);
    }
}

void ElementStyling::Apply(const StyleBlock& block, const StyleVariables& variables, ElementStyle& style) {
    try {
        block.ApplyTo(style, variables, pictures);
    } catch (const std::exception& error) {
        // Styles are resolved again and again, so each message is logged only once.
        if (loggedErrors.insert(error.what()).second) Log::Error(std::string("A style sheet: ") + error.what());
    }
}

void ElementStyling::Resolve(Element& element) {
    static const ElementStyle defaults;
    static const auto noVariables = std::make_shared<const StyleVariables>();
    const auto* parent = element.Parent();
    FindRules(element);

    element.variables = parent ? parent->variables : noVariables;
    // Elements share their parent's map, which is copied only when a rule defines a variable. All
    // rules are read before the first is applied, so a weak rule can use a variable from a
    // stronger one.
    std::shared_ptr<StyleVariables> ownVariables;
    for (const auto* rule : rules) {
        for (const auto& [name, value] : rule->block->Variables()) {
            if (!ownVariables) element.variables = ownVariables = std::make_shared<StyleVariables>(*element.variables);
            (*ownVariables)[name] = value;
        }
    }

    auto style = StyleProperties::InheritFrom(parent ? parent->resolved : defaults);
    for (const auto* rule : rules) Apply(*rule->block, *element.variables, style);
    if (element.inlineStyle) element.inlineStyle->Declared().ApplyTo(style);
    element.ApplyStyle(style);
}

}  // namespace Engine
