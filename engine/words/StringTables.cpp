#include "engine/words/StringTables.h"

#include "engine/files/WholeFile.h"
#include "engine/frame/Application.h"
#include "engine/frame/Log.h"

#include <algorithm>
#include <exception>
#include <filesystem>
#include <functional>
#include <map>
#include <optional>

namespace Engine {
namespace {

using Table = std::map<std::string, std::string, std::less<>>;
using Tables = std::map<std::string, Table, std::less<>>;

std::optional<Tables> loaded;

void ReadFiles() {
    std::error_code none;
    for (const auto& entry : std::filesystem::directory_iterator("Assets/Bundles/Localization", none)) {
        if (entry.path().extension() != ".txt") continue;
        try {
            StringTables::Add(entry.path().stem().string(), ReadWholeFile(entry.path()).value_or(""));
        } catch (const std::exception& why) {
            Log::Exception(why);
        }
    }
}

Tables& Loaded() {
    if (!loaded) {
        loaded.emplace();
        Application::AtEnd([] { loaded.reset(); });
        ReadFiles();
    }
    return *loaded;
}

std::string_view TableOf(const TextKey& key) { return key.table.empty() ? StringTables::DefaultTable : key.table; }

const std::string* Find(const TextKey& key) {
    const auto& tables = Loaded();
    const auto table = tables.find(TableOf(key));
    if (table == tables.end()) return nullptr;
    const auto entry = table->second.find(key.entry);
    return entry == table->second.end() ? nullptr : &entry->second;
}

std::string_view Trim(std::string_view text) {
    const auto first = std::min(text.find_first_not_of(" \t\r"), text.size());
    return text.substr(first, text.find_last_not_of(" \t\r") + 1 - first);
}

/// A line break is written as \n.
std::string WithLineBreaks(std::string_view text) {
    std::string result(text);
    for (std::size_t at = 0; (at = result.find("\\n", at)) != std::string::npos; ++at) result.replace(at, 2, "\n");
    return result;
}

}  // namespace

TextKey TextKey::Parse(std::string_view text) {
    const auto slash = text.find('/');
    if (slash == std::string_view::npos || slash == 0) return {"", std::string(text)};
    return {std::string(text.substr(0, slash)), std::string(text.substr(slash + 1))};
}

namespace StringTables {

std::string Get(const TextKey& key, const NamedValues& values) {
    if (const auto* text = Find(key)) return FillMessage(*text, values);
    const bool hasTable = Loaded().contains(TableOf(key));
    throw MissingText(Format(
        hasTable ? "Text table \"{0}\" has no entry \"{1}\"" : "There is no text table \"{0}\"", TableOf(key),
        key.entry));
}

bool Contains(const TextKey& key) { return Find(key); }

bool HasPlaces(const TextKey& key) {
    const auto* text = Find(key);
    return text && Engine::HasPlaces(*text);
}

void Add(std::string_view table, std::string_view lines) {
    auto& entries = Loaded()[std::string(table)];
    for (int number = 1; !lines.empty(); ++number) {
        const auto end = std::min(lines.find('\n'), lines.size());
        const auto line = Trim(lines.substr(0, end));
        lines.remove_prefix(std::min(end + 1, lines.size()));
        if (line.empty() || line[0] == '#') continue;
        const auto fail = [&](const char* why) {
            throw std::runtime_error(Format("Text table \"{0}\", line {1}: {2}", table, number, why));
        };
        const auto equals = line.find('=');
        if (equals == std::string_view::npos) fail("neither \"entry = text\" nor a comment");
        const auto text = WithLineBreaks(Trim(line.substr(equals + 1)));
        Engine::HasPlaces(text);  // its braces are looked at before a player needs them
        if (!entries.emplace(Trim(line.substr(0, equals)), text).second) fail("the entry is there already");
    }
}

}  // namespace StringTables

}  // namespace Engine
