#include "engine/elements/ElementStyling.h"

#include "engine/elements/Element.h"
#include "engine/elements/ElementPanel.h"

#include <algorithm>
#include <utility>

namespace Engine {

void ElementStyling::Update(Element& element) {
    const bool isOld = std::exchange(element.isStyleOld, false);
    if (!std::exchange(element.isStyleOldBelow, false) && !isOld) return;
    if (isOld) Resolve(element);
    for (const auto& part : element.parts) {
        part->isStyleOld |= isOld;
        Update(*part);
    }
}

/// Collects the matching rules, the weakest first. Among equals, those from sheets further up the tree come first.
void ElementStyling::FindRules(const Element& element) {
    rules.clear();
    std::vector<const Element*> above;
    for (const auto* each = &element; each; each = each->Parent()) {
        if (!each->sheets.empty()) above.push_back(each);
    }
    for (auto each = above.rbegin(); each != above.rend(); ++each) {
        for (const auto& sheet : (*each)->sheets) sheet->FindRules(element, rules);
    }
}

void ElementStyling::Apply(const StyleBlock& block, const StyleVariables& variables, ElementStyle& style) {
    try {
        block.ApplyTo(style, variables, pictures);
    } catch (const std::exception& error) {
        if (told.insert(error.what()).second) Log::Error(std::string("A style sheet: ") + error.what());
    }
}

void ElementStyling::Resolve(Element& element) {
    static const ElementStyle outermost;
    static const auto noVariables = std::make_shared<const StyleVariables>();
    const auto* parent = element.Parent();
    FindRules(element);

    element.variables = parent ? parent->variables : noVariables;
    std::shared_ptr<StyleVariables> own;
    for (const auto* rule : rules) {
        for (const auto& [name, value] : rule->block->Variables()) {
            if (!own) element.variables = own = std::make_shared<StyleVariables>(*element.variables);
            (*own)[name] = value;
        }
    }

    auto style = StyleProperties::InheritFrom(parent ? parent->resolved : outermost);
    for (const auto* rule : rules) Apply(*rule->block, *element.variables, style);
    if (element.inlineStyle) element.inlineStyle->Own().ApplyTo(style);
    element.TakeStyle(style);
}

}  // namespace Engine
