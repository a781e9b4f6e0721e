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

}  // namespace

Task<Ref<Engine::Asset>> AssetLoader::LoadAssetAsync(std::string key) {
    co_await Core::WaitInitializationAsync(AssetManager::Singleton());
    const auto fullKey = AssetManagementSettings::Singleton()->FullKey(key);
    if (!AssetManager::Singleton()->ContainsLocationKey(fullKey)) {
        Trace::Verbose(Tag, "Unable to load asset, the key \"" + fullKey + "\" was not found in the catalog.");
        co_return {};
    }
    Trace::Verbose(Tag, "Asset \"" + fullKey + "\" loading...");
    auto& handle = handles[fullKey];
    if (!handle) handle = Engine::Assets::LoadKey(fullKey);
    Trace::Verbose(Tag, "Asset \"" + fullKey + "\" loaded.");
    co_return handle;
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
