#include "framework/assets/DataLoader.h"

#include "framework/assets/AssetManagementSettings.h"
#include "framework/assets/AssetManager.h"

namespace Orvex::AssetManagement {

Engine::Task<std::optional<std::string>> DataLoader::FindAsync(std::string path) {
    co_await Core::WaitInitializationAsync(AssetManager::Singleton());
    const auto settings = AssetManagementSettings::Singleton();
    if (IsVariantPathSetUp()) {
        const auto key = settings->ConfigPath(variantDataFolder, path);
        if (loader->ContainsConfigAsset(key)) co_return key;
    }
    const auto key = settings->ConfigPath(settings->DefaultVariantDataFolder(), path);
    if (loader->ContainsConfigAsset(key)) co_return key;
    co_return std::nullopt;
}

}  // namespace Orvex::AssetManagement
