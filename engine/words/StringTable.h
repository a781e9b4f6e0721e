#pragma once

#include "engine/assets/Asset.h"
#include "engine/objects/Own.h"

#include <filesystem>
#include <functional>
#include <map>
#include <string>
#include <string_view>

namespace Engine {

/// The texts of one ".texts" file, which has an "entry = text" on each line.
class StringTable final : public Asset {
public:
    /// Logs invalid lines and reads all others. `source` is the file's name for the log.
    StringTable(std::string_view lines, std::string_view source);

    /// Returns null if there is no such entry.
    const std::string* Find(std::string_view entry) const;

private:
    std::map<std::string, std::string, std::less<>> texts;
};

Own<Asset> ReadStringTable(const std::filesystem::path& file, const std::string& key);

}  // namespace Engine
