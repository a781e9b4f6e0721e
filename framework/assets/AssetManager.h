#pragma once

#include "engine/tasks/Task.h"
#include "framework/core/InitializableInstance.h"
#include "framework/core/SingletonInstance.h"

#include <cstdint>
#include <functional>
#include <string>
#include <string_view>
#include <vector>

namespace Orvex::AssetManagement {

struct DownloadOperationStatus {
    float Progress = 0;
    std::int64_t DownloadedBytes = 0;
    std::int64_t TotalBytes = 0;

    std::string ToString() const;
};

/// Access to the catalogue of all content. Its keys are kept in memory, so looking one up is cheap.
class AssetManager final : public Core::InitializableInstance, public Core::SingletonOf<AssetManager> {
public:
    Engine::Task<> InitializeAsync();

    /// Takes a full key: "Assets/Bundles/Ui/logo.svg".
    bool ContainsLocationKey(std::string_view key) const;
    Engine::Task<bool> ContainsLocationKeyAsync(std::string key);

    // All content ships with the game, so there is never anything to download.
    Engine::Task<std::int64_t> GetDownloadSizeAsync(std::vector<std::string> keys);
    /// Returns false if there is no such key.
    Engine::Task<bool> PreloadBundleAsync(
        std::string key, std::function<void(const DownloadOperationStatus&)> onUpdate = {});

private:
    Engine::Task<> LoadCatalogAsync();
};

}  // namespace Orvex::AssetManagement
