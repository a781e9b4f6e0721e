#pragma once

#include "engine/assets/Asset.h"
#include "engine/elements/StyleProperties.h"
#include "engine/objects/Own.h"

#include <filesystem>
#include <memory>
#include <string>
#include <string_view>
#include <unordered_map>
#include <utility>
#include <vector>

namespace Engine {

class Element;

/// A rule's declarations: the text between its braces.
class StyleBlock {
public:
    /// Consumes the text up to its closing brace or its end. After an error is thrown, `text` begins at the declaration
    /// that caused it.
    static StyleBlock Parse(std::string_view& text);

    const std::vector<std::pair<std::string, std::string>>& Variables() const { return variables; }
    void ApplyTo(
        ElementStyle& style, const StyleVariables& availableVariables,
        const StyleProperties::PictureFinder& pictures) const;
    /// Variables aren't available here: `var(...)` throws.
    void ApplyTo(StyleValues& target, const StyleProperties::PictureFinder& pictures) const;

private:
    void Add(std::string_view name, std::string_view value);

    StyleValues values;
    std::vector<std::pair<std::size_t, std::string>> deferred;  // with variables or pictures: parsed when applied
    std::vector<std::pair<std::string, std::string>> variables;
};

/// A .css file with rules that style elements by their classes. The folder's README lists the supported syntax;
/// anything else throws an error with file and line.
class StyleSheet final : public Asset {
public:
    static Own<StyleSheet> Parse(std::string_view text, const std::string& file);
    static Own<Asset> ReadFile(const std::filesystem::path& file, const std::string& key);

    /// A selector and its declarations.
    struct Rule {
        /// One element of the selector. The rule applies to elements that match the last step.
        struct Step {
            std::vector<std::string> classes;
            bool isHovered = false, hasFocus = false;
            bool isChild = false;  // of the previous step; otherwise any descendant

            bool Matches(const Element& element) const;
        };
        std::vector<Step> steps;
        int specificity = 0;  // the number of classes and pseudo-classes
        std::shared_ptr<const StyleBlock> block;

        bool Matches(const Element& element) const { return MatchesUpTo(element, steps.size() - 1); }

    private:
        bool MatchesUpTo(const Element& element, std::size_t step) const;
    };

    /// Inserts the rules that match an element, each after all that are no stronger.
    void FindRules(const Element& element, std::vector<const Rule*>& found) const;

private:
    std::vector<Rule> rules;
    std::unordered_map<std::string, std::vector<std::size_t>> rulesByClass;  // by the first class of a rule's last step
};

}  // namespace Engine
