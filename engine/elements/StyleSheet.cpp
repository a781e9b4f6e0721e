/*
 * Parses style sheets into rules and finds the rules that match an element. `Parse` blanks out the
 * comments and then consumes the text from the front, so the place where it stops also gives the
 * line for an error. The selectors before a block share one `StyleBlock`, in which values with
 * variables or pictures stay text until `ApplyTo`. `FindRules` picks candidates by the element's
 * classes, checks each selector from its last step back through the ancestors, and orders the
 * matches by specificity and then by place in the file.
 */
#include "engine/elements/StyleSheet.h"

#include "engine/elements/Element.h"
#include "engine/files/WholeFile.h"
#include "engine/values/Characters.h"

#include <algorithm>
#include <stdexcept>
#include <utility>

namespace Engine {
namespace {

/// Removes the text up to and including a delimiter, or all of it, and returns the part before the delimiter.
std::string_view ConsumeUntil(std::string_view& text, char delimiter) {
    const auto end = std::min(text.find(delimiter), text.size());
    const auto part = text.substr(0, end);
    text.remove_prefix(std::min(end + 1, text.size()));
    return Trim(part);
}

void SkipBlanks(std::string_view& text) {
    text.remove_prefix(std::min(text.find_first_not_of(" \t\r\n"), text.size()));
}

/// Replaces comments with spaces, so that line numbers stay the same.
std::string WithoutComments(std::string_view text) {
    std::string plain(text);
    for (auto from = plain.find("/*"); from != std::string::npos; from = plain.find("/*", from)) {
        const auto end = plain.find("*/", from + 2);
        if (end == std::string::npos) break;  // left in place: the parser fails there and reports the line
        std::replace_if(
            plain.begin() + static_cast<std::ptrdiff_t>(from), plain.begin() + static_cast<std::ptrdiff_t>(end + 2),
            [](char character) { return character != '\n'; }, ' ');
    }
    return plain;
}

StyleSheet::Rule::Step ReadStep(std::string_view text) {
    StyleSheet::Rule::Step step;
    auto classes = ConsumeUntil(text, ':');
    while (!text.empty()) {
        const auto state = ConsumeUntil(text, ':');
        if (state != "hover" && state != "focus")
            throw std::runtime_error("there is no state \"" + std::string(state) + "\"");
        (state == "hover" ? step.isHovered : step.hasFocus) = true;
    }
    const auto all = classes;
    // The text before the first dot must be empty: ".page.wide" gives "page" and "wide", while
    // "row" is refused. An empty name between two dots fails as well. A step that is returned
    // therefore has at least one class, on which `Parse` relies when it calls `classes.front()`.
    bool isNamed = ConsumeUntil(classes, '.').empty() && !classes.empty();
    while (!classes.empty()) isNamed &= !step.classes.emplace_back(ConsumeUntil(classes, '.')).empty();
    if (!isNamed) throw std::runtime_error("\"" + std::string(all) + "\" is no class");
    return step;
}

/// Parses a selector such as ".page > .content:hover .row".
StyleSheet::Rule ReadSelector(std::string_view text) {
    StyleSheet::Rule rule;
    bool isChild = false;
    for (SkipBlanks(text); !text.empty(); SkipBlanks(text)) {
        const auto word = ConsumeUntil(text, ' ');
        if (word == ">") {
            isChild = true;
            continue;
        }
        auto& step = rule.steps.emplace_back(ReadStep(word));
        // The mark holds for one step only: in ".page > .row .cell" just ".row" has to be a direct
        // child.
        step.isChild = std::exchange(isChild, false);
        // ".page > .content:hover .row" has three classes and one state, so its specificity is 4.
        rule.specificity += static_cast<int>(step.classes.size()) + step.isHovered + step.hasFocus;
    }
    if (rule.steps.empty() || isChild) throw std::runtime_error("a rule is for nobody");
    return rule;
}

}  // namespace

StyleBlock StyleBlock::Parse(std::string_view& text) {
    StyleBlock block;
    while (true) {
        SkipBlanks(text);
        const auto end = std::min(text.find_first_of(";}"), text.size());
        auto value = text.substr(0, end);
        // A declaration with neither name nor value, such as the blank after the last semicolon,
        // is passed over by both branches.
        if (const auto name = ConsumeUntil(value, ':'); name.starts_with("--")) {
            block.variables.emplace_back(name, Trim(value));
        } else if (!name.empty() || !value.empty()) {
            block.Add(name, Trim(value));
        }
        const bool isLast = end == text.size() || text[end] == '}';
        // Consumed only after the declaration has been handled, so that after an exception `text`
        // still begins at the faulty one and `Parse` can count its line.
        text.remove_prefix(std::min(end + 1, text.size()));
        if (isLast) return block;
    }
}

void StyleBlock::Add(std::string_view name, std::string_view value) {
    if (name == "margin" || name == "padding") {
        // One to four lengths, clockwise from the top; a missing side is the same as the opposite one.
        std::vector<std::string_view> sides;
        while (!value.empty()) {
            if (const auto side = ConsumeUntil(value, ' '); !side.empty()) sides.push_back(side);
        }
        if (sides.empty() || sides.size() > 4) throw std::runtime_error(std::string(name) + " has one to four lengths");
        // "4px 8px" gives 4 for top and bottom and 8 for right and left. With "1px 2px 3px" the
        // left side takes 2 from the right. Each side goes through `Add` again under its full
        // name.
        const auto count = sides.size();
        Add(std::string(name) + "-top", sides[0]);
        Add(std::string(name) + "-right", sides[count > 1 ? 1 : 0]);
        Add(std::string(name) + "-bottom", sides[count > 2 ? 2 : 0]);
        Add(std::string(name) + "-left", sides[count > 3 ? 3 : count > 1 ? 1 : 0]);
        return;
    }
    // The sides of the shorthand pass here too, so "margin: auto" fails at "margin-top".
    if (value == "auto" && (name.starts_with("margin-") || name.starts_with("padding-")))
        throw std::runtime_error(std::string(name) + " can't be \"auto\" here");
    const auto property = StyleProperties::Find(name);
    if (!property) throw std::runtime_error("there is no property \"" + std::string(name) + "\"");
    // Deferred values are applied after the plain ones, so an earlier deferred entry would
    // override this later declaration if it stayed.
    std::erase_if(deferred, [&](const auto& entry) { return entry.first == *property; });
    if (value.find("var(") != std::string_view::npos || value.starts_with("url(")) {
        deferred.emplace_back(*property, value);
        return;
    }
    // No picture finder is needed, because values that begin with "url(" were deferred above.
    StyleProperties::Read(*property, value, values.values, {});
    values.isSet.set(*property);
}

void StyleBlock::ApplyTo(
    ElementStyle& style, const StyleVariables& availableVariables,
    const StyleProperties::PictureFinder& pictures) const {
    // Plain values go first. If a property has both kinds, the deferred one was declared later and
    // has to win.
    values.ApplyTo(style);
    for (const auto& [property, text] : deferred) {
        std::string_view value = text;
        if (value.starts_with("var(") && value.ends_with(')')) {
            // The 5 counts "var(" and the closing bracket: "var(--accent)" has 13 characters,
            // which leaves the 8 of "--accent". Only a value that is one `var(...)` as a whole is
            // replaced, and the replacement isn't searched for variables again.
            const auto found = availableVariables.find(value.substr(4, value.size() - 5));
            if (found == availableVariables.end()) throw std::runtime_error("nobody has set " + text);
            value = found->second;
        }
        StyleProperties::Read(property, value, style, pictures);
    }
}

void StyleBlock::ApplyTo(StyleValues& target, const StyleProperties::PictureFinder& pictures) const {
    ApplyTo(target.values, {}, pictures);
    // Marks plain and deferred properties alike, so that `StyleValues::ApplyTo` copies both. An
    // exception above leaves the marks as they were.
    target.isSet |= values.isSet;
    for (const auto& [property, text] : deferred) target.isSet.set(property);
}

Own<StyleSheet> StyleSheet::Parse(std::string_view text, const std::string& file) {
    auto sheet = Make<StyleSheet>();
    const auto plain = WithoutComments(text);
    std::string_view rest = plain;  // begins at the text being parsed
    try {
        for (SkipBlanks(rest); !rest.empty(); SkipBlanks(rest)) {
            const auto open = rest.find('{');
            if (open == std::string_view::npos) throw std::runtime_error("a rule has no block");
            auto selectors = rest.substr(0, open);
            std::vector<Rule> rules;
            while (!selectors.empty()) rules.push_back(ReadSelector(ConsumeUntil(selectors, ',')));
            // Until here `rest` begins at the rule, so an error in a selector is reported at the
            // line where the rule starts.
            rest.remove_prefix(open + 1);
            const auto block = std::make_shared<const StyleBlock>(StyleBlock::Parse(rest));
            for (auto& rule : rules) {
                rule.block = block;
                // An element has to carry this class to match, so `FindRules` can skip all rules
                // filed under classes that it lacks. The size is the index that the rule receives
                // on the next line, and the class is read before the rule is moved away.
                sheet->rulesByClass[rule.steps.back().classes.front()].push_back(sheet->rules.size());
                sheet->rules.push_back(std::move(rule));
            }
        }
    } catch (const std::exception& error) {
        const auto line = 1 + std::count(plain.data(), rest.data(), '\n');
        throw std::runtime_error(file + ":" + std::to_string(line) + ": " + error.what());
    }
    return sheet;
}

Own<Asset> StyleSheet::ReadFile(const std::filesystem::path& file, const std::string& key) {
    // If `ReadWholeFile` returns nothing, the result is a sheet without rules and not an error.
    return Parse(ReadWholeFile(file).value_or(""), key);
}

bool StyleSheet::Rule::Step::Matches(const Element& element) const {
    return (!isHovered || element.IsHovered()) && (!hasFocus || element.HasFocus()) &&
           std::ranges::all_of(classes, [&](const auto& name) { return element.HasClass(name); });
}

/// Whether the selector up to a step matches an element and its ancestors.
bool StyleSheet::Rule::MatchesUpTo(const Element& element, std::size_t step) const {
    if (!steps[step].Matches(element)) return false;
    if (step == 0) return true;
    for (const auto* ancestor = element.Parent(); ancestor; ancestor = ancestor->Parent()) {
        // A failed ancestor doesn't end the search unless the step is a child. For ".a > .b .c", a
        // near ".b" outside of ".a" is passed over and a farther one may still match.
        if (MatchesUpTo(*ancestor, step - 1)) return true;
        if (steps[step].isChild) return false;
    }
    return false;
}

void StyleSheet::FindRules(const Element& element, std::vector<const Rule*>& found) const {
    std::vector<const Rule*> matching;
    for (const auto& name : element.Classes()) {
        const auto candidates = rulesByClass.find(name);
        if (candidates == rulesByClass.end()) continue;
        for (const auto index : candidates->second) {
            // These pointers lead into `rules`, so the result must not outlive the sheet.
            if (rules[index].Matches(element)) matching.push_back(&rules[index]);
        }
    }
    std::ranges::sort(matching);  // by address, which is the order in the file
    for (const auto* rule : matching) {
        // `found` has to be sorted by specificity on entry. A rule goes behind its equals: a 2
        // inserted into 1, 2, 2, 4 lands just before the 4. Rules from a sheet searched later thus
        // follow equally strong ones from earlier sheets.
        found.insert(std::ranges::upper_bound(found, rule->specificity, {}, &Rule::specificity), rule);
    }
}

}  // namespace Engine
