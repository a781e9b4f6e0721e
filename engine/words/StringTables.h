#pragma once

#include "engine/words/Message.h"

#include <stdexcept>
#include <string>
#include <string_view>

namespace Engine {

/// There is no such text.
class MissingText : public std::runtime_error {
public:
    using std::runtime_error::runtime_error;
};

/// Where a text stands. Written as "Table/Entry", where the entry may hold further slashes.
struct TextKey {
    std::string table;  // empty: the default table
    std::string entry;

    /// Splits at the first "/". A text without one, or one that begins with it, is an entry of the default table.
    static TextKey Parse(std::string_view text);
};

/// Everything that players read, in tables of entries: the ".texts" files under `Assets/Bundles/Localization/`.
namespace StringTables {

inline constexpr std::string_view DefaultTable = "UI";

/// The entry's text with its places filled. Throws `MissingText` when table or entry don't exist.
std::string Get(const TextKey& key, const NamedValues& values = {});
bool Contains(const TextKey& key);
bool HasTable(std::string_view table);
/// Whether the entry has places to fill; false when there is no such entry.
bool HasPlaces(const TextKey& key);

}  // namespace StringTables

}  // namespace Engine
