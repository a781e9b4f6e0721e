#pragma once

#include "engine/words/Message.h"

#include <stdexcept>
#include <string>
#include <string_view>

namespace Engine {

/// Thrown when a text doesn't exist.
class MissingTextError : public std::runtime_error {
public:
    using std::runtime_error::runtime_error;
};

/// The key of a text, written as "Table/Entry". The entry may contain further slashes.
struct TextKey {
    std::string table;  // empty: the default table
    std::string entry;

    /// Splits at the first "/". A text without one, or with one at its beginning, is an entry of the default table.
    static TextKey Parse(std::string_view text);
};

/// All texts that players read, from the ".texts" files in `Assets/Bundles/Localization/`. Each file is a table.
namespace StringTables {

inline constexpr std::string_view DefaultTable = "UI";

/// Returns the text with its placeholders filled in. Throws `MissingTextError` if the table or the entry doesn't exist.
std::string Get(const TextKey& key, const NamedValues& values = {});
bool Contains(const TextKey& key);
bool HasTable(std::string_view table);
/// Whether the text has placeholders; false if there is no such text.
bool HasPlaceholders(const TextKey& key);

}  // namespace StringTables

}  // namespace Engine
