#pragma once

#include "engine/words/StringTables.h"

#include <map>
#include <string>
#include <string_view>
#include <variant>

namespace Engine {

/// A reference to a translated text, with values for the text's placeholders. Files write it as "Table/Entry".
class LocalizedString {
public:
    LocalizedString() = default;
    LocalizedString(std::string table, std::string entry) : key{std::move(table), std::move(entry)} {}
    explicit LocalizedString(TextKey key) : key(std::move(key)) {}

    const std::string& Table() const { return key.table; }
    const std::string& Entry() const { return key.entry; }
    const TextKey& Key() const { return key; }
    bool IsEmpty() const { return key.entry.empty(); }

    /// Returns the text with its placeholders filled in. `values` take precedence over this string's variables. Throws
    /// `MissingTextError` if there is no such text.
    std::string GetText(NamedValues values = {}) const;

    /// Returns the variable of that name, adding it as `T()` if it is missing; null if it has another type. The pointer
    /// stays valid.
    template <class T>
    T* GetOrAddVariable(std::string_view name) {
        ++version;
        return std::get_if<T>(&variables.try_emplace(std::string(name), T()).first->second);
    }

    /// Changes with each call of `GetOrAddVariable`, as the caller may have changed the variable.
    int Version() const { return version; }

    /// Returns an error if there is no such text, otherwise nothing. For `tools/check-assets`.
    std::string FindProblem() const;

    std::string ToString() const { return key.table.empty() ? key.entry : key.table + "/" + key.entry; }
    static LocalizedString Parse(std::string_view text) { return LocalizedString(TextKey::Parse(text)); }

private:
    TextKey key;
    std::map<std::string, std::variant<int, float, std::string>, std::less<>> variables;
    int version = 0;
};

}  // namespace Engine
