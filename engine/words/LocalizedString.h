#pragma once

#include "engine/words/StringTables.h"

#include <map>
#include <string>
#include <string_view>
#include <variant>

namespace Engine {

/// A reference to a text, with values of its own for the text's places. In files it is written as "Table/Entry".
class LocalizedString {
public:
    LocalizedString() = default;
    LocalizedString(std::string table, std::string entry) : key{std::move(table), std::move(entry)} {}
    explicit LocalizedString(TextKey key) : key(std::move(key)) {}

    const std::string& Table() const { return key.table; }
    const std::string& Entry() const { return key.entry; }
    const TextKey& Key() const { return key; }
    bool IsEmpty() const { return key.entry.empty(); }

    /// The text of now; values given here go before those of its own. Throws `MissingText`.
    std::string GetText(NamedValues values = {}) const;

    /// The value of that name, added as `T()` when there is none; null when it is of another type. Stays where it is.
    template <class T>
    T* GetOrAddVariable(std::string_view name) {
        ++version;
        return std::get_if<T>(&variables.try_emplace(std::string(name), T()).first->second);
    }

    /// Another one whenever somebody has asked for a variable, and so may have changed it.
    int Version() const { return version; }

    /// What `tools/check-assets` says of it: empty, or that there is no such text.
    std::string FindProblem() const;

    std::string ToString() const { return key.table.empty() ? key.entry : key.table + "/" + key.entry; }
    static LocalizedString Parse(std::string_view text) { return LocalizedString(TextKey::Parse(text)); }

private:
    TextKey key;
    std::map<std::string, std::variant<int, float, std::string>, std::less<>> variables;
    int version = 0;
};

}  // namespace Engine
