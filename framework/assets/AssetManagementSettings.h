#pragma once

#include "framework/core/PackageSettings.h"

#include <string>
#include <string_view>

#include <boost/describe/class.hpp>

namespace Orvex::AssetManagement {

/// Where content lies in the catalogue. Overrides set at run time take precedence over the settings file.
class AssetManagementSettings final : public Core::PackageSettings<AssetManagementSettings> {
public:
    const std::string& BundlesPath() const { return FirstNonEmpty(OverridedBundlesPath, bundlesPath); }
    const std::string& DataFolder() const { return FirstNonEmpty(OverridedDataFolder, dataFolder); }
    const std::string& DefaultVariantDataFolder() const {
        return FirstNonEmpty(OverridedDefaultVariantDataFolder, defaultVariantDataFolder);
    }

    /// Returns the catalogue key of a path below the content root.
    std::string FullKey(std::string_view path) const;
    /// Returns a configuration's path below the content root.
    std::string ConfigPath(std::string_view variantFolder, std::string_view path) const;

    std::string OverridedBundlesPath;
    std::string OverridedDataFolder;
    std::string OverridedDefaultVariantDataFolder;

private:
    static const std::string& FirstNonEmpty(const std::string& overriding, const std::string& stored) {
        return overriding.empty() ? stored : overriding;
    }

    std::string bundlesPath = "Assets/Bundles/";
    std::string dataFolder = "Data/";
    std::string defaultVariantDataFolder = "Default/";

    BOOST_DESCRIBE_CLASS(
        AssetManagementSettings, (Engine::Asset), (), (), (bundlesPath, dataFolder, defaultVariantDataFolder))
};

}  // namespace Orvex::AssetManagement
