#pragma once

#include "engine/elements/StyleSheet.h"

#include <set>
#include <string>
#include <vector>

namespace Engine {

/// Works out the styles of a panel's elements: only where classes, states, sheets or own values have changed.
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
    std::vector<const StyleSheet::Rule*> rules;  // of the element at hand
    std::set<std::string> told;                  // errors, each once
};

}  // namespace Engine
