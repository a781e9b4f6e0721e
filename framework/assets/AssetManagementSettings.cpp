#include "framework/assets/AssetManagementSettings.h"

#include <algorithm>
#include <filesystem>

namespace Orvex::AssetManagement {
namespace {

std::string KeyOf(const std::filesystem::path& path) {
    auto key = path.string();
    std::ranges::replace(key, '\\', '/');
    return key;
}

}  // namespace

std::string AssetManagementSettings::FullKey(std::string_view path) const {
    return KeyOf(std::filesystem::path(BundlesPath()) / path);
}

std::string AssetManagementSettings::ConfigPath(std::string_view variantFolder, std::string_view path) const {
    return KeyOf(std::filesystem::path(DataFolder()) / variantFolder / path);
}

}  // namespace Orvex::AssetManagement
