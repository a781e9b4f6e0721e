#pragma once

#include "engine/assets/Asset.h"
#include "engine/objects/Own.h"

#include <filesystem>
#include <string>

namespace Engine {

Own<Asset> ReadTemplateFile(const std::filesystem::path& file, const std::string& key);

}  // namespace Engine
