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

/// What a rule says: the text between its braces.
class StyleBlock {
public:
    /// Takes the text up to its closing brace or its end. Throws where it can't go on; the text then begins there.
    static StyleBlock Parse(std::string_view& text);

    const std::vector<std::pair<std::string, std::string>>& Variables() const { return variables; }
    void ApplyTo(
        ElementStyle& style, const StyleVariables& known, const StyleProperties::PictureFinder& pictures) const;
    /// Without variables.
    void ApplyTo(StyleValues& values, const StyleProperties::PictureFinder& pictures) const;

private:
    void Add(std::string_view name, std::string_view value);

    StyleValues values;
    std::vector<std::pair<std::size_t, std::string>> late;  // need variables, or pictures that nobody has yet
    std::vector<std::pair<std::string, std::string>> variables;
};

/// A .css file: rules of how elements look by their classes. See the folder's README for what is understood. What isn't
/// throws and names file and line.
class StyleSheet final : public Asset {
public:
    static Own<StyleSheet> Parse(std::string_view text, const std::string& file);
    static Own<Asset> ReadFile(const std::filesystem::path& file, const std::string& key);

    /// Whom a rule is for, and what it says.
    struct Rule {
        /// An element of the selector; the last one is that for which the rule is.
        struct Step {
            std::vector<std::string> classes;
            bool isHovered = false, hasFocus = false;
            bool isChild = false;  // of the one before, not just somewhere below

            bool Fits(const Element& element) const;
        };
        std::vector<Step> steps;
        int strength = 0;  // classes and pseudo classes
        std::shared_ptr<const StyleBlock> block;

        bool Fits(const Element& element) const { return Leads(element, steps.size() - 1); }

    private:
        bool Leads(const Element& element, std::size_t step) const;
    };

    /// Adds the rules that hold for an element, each behind all that are no stronger.
    void FindRules(const Element& element, std::vector<const Rule*>& found) const;

private:
    std::vector<Rule> rules;
    std::unordered_map<std::string, std::vector<std::size_t>> byClass;  // the first one of the rule's last step
};

}  // namespace Engine
