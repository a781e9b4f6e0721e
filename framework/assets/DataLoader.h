#pragma once

#include "engine/assets/Assets.h"
#include "engine/objects/Own.h"
#include "engine/tasks/Task.h"
#include "engine/values/NameOf.h"
#include "framework/assets/AssetLoader.h"
#include "framework/core/SingletonInstance.h"

#include <optional>
#include <string>

namespace Orvex::AssetManagement {

/// Loads configurations such as "Quests/QuestsConfig" from the selected variant's folder or, if it lacks them, from the
/// default one.
class DataLoader final : public Engine::Object, public Core::SingletonOf<DataLoader>, public IDisposable {
public:
    /// Returns null, without logging, if neither folder has the configuration.
    template <class T = Engine::Asset>
    Engine::Task<Engine::Ref<T>> LoadConfigAsync(std::string path) {
        const auto key = co_await FindAsync(path);
        co_return key ? co_await loader->LoadConfigAssetAsync<T>(*key) : Engine::Ref<T>();
    }
    /// The same for configurations that must exist: throws an error that names the path.
    template <class T>
    Engine::Task<Engine::Ref<T>> RequireConfigAsync(std::string path) {
        if (auto config = co_await LoadConfigAsync<T>(path)) co_return config;
        throw Engine::MissingAssetError(Engine::NameOf<T>(), path);
    }

    /// Releases all configurations.
    void Dispose() override { loader->UnloadAll(); }

    const std::string& VariantDataFolder() const { return variantDataFolder; }
    void SetVariantDataFolder(std::string folder) { variantDataFolder = std::move(folder); }
    bool IsVariantPathSetUp() const { return !variantDataFolder.empty(); }

private:
    Engine::Task<std::optional<std::string>> FindAsync(std::string path);

    const Engine::Own<AssetLoader> loader = Engine::Make<AssetLoader>();  // its own, since others unload the shared one
    std::string variantDataFolder;
};

}  // namespace Orvex::AssetManagement
