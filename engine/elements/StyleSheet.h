#pragma once

#include "engine/assets/Asset.h"
#include "engine/objects/Own.h"

#include <filesystem>
#include <string>
#include <string_view>

namespace Engine {

/// A .css file: rules of how elements look by their classes. See the folder's README for what is understood. What isn't
/// throws and names file and line.
class StyleSheet final : public Asset {
public:
    static Own<StyleSheet> Parse(std::string_view text, const std::string& file);
    static Own<Asset> ReadFile(const std::filesystem::path& file, const std::string& key);
};

}  // namespace Engine
