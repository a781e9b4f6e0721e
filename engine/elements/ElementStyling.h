#pragma once

#include "engine/elements/StyleSheet.h"

#include <set>
#include <string>
#include <vector>

namespace Engine {

/// Resolves the styles of a panel's elements, but only where classes, states, sheets or inline styles have changed.
class ElementStyling {
public:
    void SetPictures(StyleProperties::PictureFinder finder) { pictures = std::move(finder); }
    const StyleProperties::PictureFinder& Pictures() const { return pictures; }

    void Update(Element& element);

private:
    void Resolve(Element& element);
    void FindRules(const Element& element);
    void Apply(const StyleBlock& block, const StyleVariables& variables, ElementStyle& style);

    StyleProperties::PictureFinder pictures;
    std::vector<const StyleSheet::Rule*> rules;  // matching the element being resolved
    std::set<std::string> loggedErrors;
};

}  // namespace Engine
