#include "tools/check-assets/Placeholders.h"

#include "engine/values/Characters.h"
#include "engine/words/Message.h"

#include <algorithm>
#include <set>

std::vector<std::string> FindUnknownPlaceholders(std::string_view table) {
    std::vector<std::string_view> lines;
    while (!table.empty()) {
        const auto line = table.substr(0, table.find('\n'));
        table.remove_prefix(std::min(line.size() + 1, table.size()));
        lines.push_back(Engine::Trim(line));
    }
    const auto placeholdersIn = [](std::string_view text) {
        try {
            return Engine::PlaceholdersOf(text);
        } catch (const Engine::FormatError&) {  // loading the table reports wrong braces
            return std::vector<std::string>();
        }
    };
    std::set<std::string> known{"Value"};
    for (const auto line : lines) {
        if (line.starts_with('#'))
            for (const auto& placeholder : placeholdersIn(line)) known.insert(placeholder);
    }
    std::vector<std::string> problems;
    for (const auto line : lines) {
        const auto equals = line.find('=');
        if (line.starts_with('#') || equals == std::string_view::npos) continue;
        for (const auto& placeholder : placeholdersIn(line.substr(equals + 1))) {
            if (known.contains(placeholder)) continue;
            const auto entry = std::string(Engine::Trim(line.substr(0, equals)));
            problems.push_back(
                "\"" + entry + "\": nobody knows {" + placeholder +
                "}; is it {Value}? If not, say in a comment what it is");
        }
    }
    return problems;
}
