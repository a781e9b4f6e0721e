#include "tools/check-assets/Drawings.h"

#include "engine/fields/Fields.h"

#include <algorithm>
#include <set>

#include <pugixml.hpp>

namespace {

using Problems = std::vector<std::string>;

class Drawing {
public:
    explicit Drawing(const pugi::xml_document& document) : document(document) {
        for (const auto* kind : {"//linearGradient", "//radialGradient"}) {
            for (const auto& found : document.select_nodes(kind))
                gradients.insert(found.node().attribute("id").value());
        }
    }

    Problems FindProblems() {
        CheckChildren(document);
        return std::move(problems);
    }

private:
    void CheckChildren(const pugi::xml_node& parent) {
        for (const auto& node : parent.children()) {
            for (const auto& attribute : node.attributes()) Check(attribute.name(), attribute.value());
            CheckChildren(node);
        }
    }

    void Check(std::string_view name, std::string_view value) {
        if (name == "style") return CheckStyle(value);
        if (name == "stroke-dasharray" && value != "none") Report("dashes aren't drawn right; draw each one by itself");
        if (name == "fill" || name == "stroke" || name == "stop-color") CheckPaint(value);
        if (name.ends_with("href") && value.starts_with('#')) CheckGradient(value.substr(1));
    }

    /// "fill:#F4513C;stroke:none", as drawing programs write it.
    void CheckStyle(std::string_view style) {
        while (!style.empty()) {
            const auto declaration = style.substr(0, style.find(';'));
            style.remove_prefix(std::min(declaration.size() + 1, style.size()));
            const auto colon = std::min(declaration.find(':'), declaration.size());
            Check(declaration.substr(0, colon), declaration.substr(std::min(colon + 1, declaration.size())));
        }
    }

    void CheckPaint(std::string_view paint) {
        constexpr std::string_view Reference = "url(#";
        if (paint.starts_with(Reference)) {
            CheckGradient(paint.substr(Reference.size(), paint.find(')') - Reference.size()));
        } else if (paint != "none" && !Engine::ParseColor(paint)) {
            Report("\"" + std::string(paint) + "\" is no paint; write colours like #F4513C");
        }
    }

    void CheckGradient(std::string_view id) {
        if (!gradients.contains(id)) Report("it has no gradient \"" + std::string(id) + "\"");
    }

    void Report(std::string problem) { problems.push_back(std::move(problem)); }

    const pugi::xml_document& document;
    std::set<std::string, std::less<>> gradients;
    Problems problems;
};

}  // namespace

std::vector<std::string> FindDrawingProblems(std::string_view svg) {
    pugi::xml_document document;
    const auto result = document.load_buffer(svg.data(), svg.size());
    if (!result) {
        const auto line = std::ranges::count(svg.substr(0, static_cast<std::size_t>(result.offset)), '\n') + 1;
        return {"it is broken off or misspelt in line " + std::to_string(line) + ": " + result.description()};
    }
    return Drawing(document).FindProblems();
}
