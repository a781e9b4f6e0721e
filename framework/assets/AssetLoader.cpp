#include "framework/assets/AssetLoader.h"

#include "engine/assets/Assets.h"
#include "framework/assets/AssetManagementSettings.h"
#include "framework/assets/AssetManager.h"
#include "framework/core/Trace.h"

#include <utility>

namespace Orvex::AssetManagement {
namespace {

namespace Trace = Core::Logging::Trace;
using Engine::Ref;
using Engine::Task;

constexpr std::string_view Tag = "AssetManager";

/// Removes the name in square brackets from the end of a key and returns it; empty if there is none.
std::string TakeSubAssetName(std::string& key) {
    const auto bracket = key.ends_with(']') ? key.rfind('[') : std::string::npos;
    if (bracket == std::string::npos) return {};
    const auto name = key.substr(bracket + 1, key.size() - bracket - 2);
    key.resize(bracket);
    return name;
}

Ref<Engine::Asset> FindSubAsset(const Ref<Engine::Asset>& file, const std::string& name) {
    for (const auto& asset : Engine::Assets::AllLoaded()) {
        if (asset->Key() == file->Key() && asset->Name() == name) return asset;
    }
    return {};
}

}  // namespace

Task<Ref<Engine::Asset>> AssetLoader::LoadAssetAsync(std::string key) {
    co_await Core::WaitInitializationAsync(AssetManager::Singleton());
    const auto fullKey = AssetManagementSettings::Singleton()->FullKey(key);
    auto fileKey = fullKey;
    const auto subAssetName = TakeSubAssetName(fileKey);
    if (!AssetManager::Singleton()->ContainsLocationKey(fileKey)) {
        Trace::Verbose(Tag, "Unable to load asset, the key \"" + fullKey + "\" was not found in the catalog.");
        co_return {};
    }
    Trace::Verbose(Tag, "Asset \"" + fullKey + "\" loading...");
    auto& handle = handles[fileKey];
    if (!handle) handle = Engine::Assets::LoadKey(fileKey);
    Trace::Verbose(Tag, "Asset \"" + fullKey + "\" loaded.");
    co_return subAssetName.empty() ? handle : FindSubAsset(handle, subAssetName);
}

void AssetLoader::UnloadAll() {
    Core::ThrowAnExceptionIfNotInitialized(*AssetManager::Singleton());
    for (const auto& [key, asset] : std::exchange(handles, {})) {
        if (asset) Engine::Assets::Release(*asset);
    }
}

Task<> AssetLoader::UnloadAllAsync() {
    co_await Core::WaitInitializationAsync(AssetManager::Singleton());
    UnloadAll();
}

Task<Ref<Engine::GameObject>> AssetLoader::InstantiateAsync(std::string key) {
    const auto source = co_await LoadTemplateAsync(key);
    co_return source ? source->Instantiate() : Ref<Engine::GameObject>();
}

bool AssetLoader::ContainsObject(std::string_view key) const {
    const auto manager = AssetManager::Singleton();
    Core::ThrowAnExceptionIfNotInitialized(*manager);
    return manager->ContainsLocationKey(AssetManagementSettings::Singleton()->FullKey(key));
}

Task<bool> AssetLoader::ContainsObjectAsync(std::string key) {
    co_await Core::WaitInitializationAsync(AssetManager::Singleton());
    co_return ContainsObject(key);
}

}  // namespace Orvex::AssetManagement
