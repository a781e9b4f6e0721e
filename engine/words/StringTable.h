#pragma once

#include "engine/assets/Asset.h"
#include "engine/objects/Own.h"

#include <filesystem>
#include <functional>
#include <map>
#include <string>
#include <string_view>

namespace Engine {

/// The texts of one ".texts" file: a line each, "entry = text".
class StringTable final : public Asset {
public:
    /// A line that is wrong is logged, and all others hold; `source` is what the log calls the file.
    StringTable(std::string_view lines, std::string_view source);

    /// Null when there is no such entry.
    const std::string* Find(std::string_view entry) const;

private:
    std::map<std::string, std::string, std::less<>> texts;
};

Own<Asset> ReadStringTable(const std::filesystem::path& file, const std::string& key);

}  // namespace Engine
