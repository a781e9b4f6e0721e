#include "engine/words/StringTables.h"

#include "engine/assets/Assets.h"
#include "engine/words/StringTable.h"

namespace Engine {
namespace {

std::string_view TableOf(const TextKey& key) { return key.table.empty() ? StringTables::DefaultTable : key.table; }

Ref<StringTable> FindTable(const TextKey& key) {
    return Assets::TryLoad<StringTable>("Localization/" + std::string(TableOf(key)));
}

const std::string* Find(const TextKey& key) {
    const auto table = FindTable(key);
    return table ? table->Find(key.entry) : nullptr;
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
    const auto* pattern = FindTable(key) ? "Text table \"{0}\" has no entry \"{1}\"" : "There is no text table \"{0}\"";
    throw MissingTextError(Format(pattern, TableOf(key), key.entry));
}

bool Contains(const TextKey& key) { return Find(key); }
bool HasTable(std::string_view table) { return FindTable({std::string(table), {}}) != nullptr; }

bool HasPlaceholders(const TextKey& key) {
    const auto* text = Find(key);
    return text && !PlaceholdersOf(*text).empty();
}

}  // namespace StringTables

}  // namespace Engine
