#include "framework/assets/SceneLoader.h"

#include "engine/tasks/Waits.h"
#include "framework/assets/AssetLoader.h"
#include "framework/assets/AssetManager.h"

#include <algorithm>
#include <utility>

namespace Orvex::AssetManagement {

using Engine::Ref;
using Engine::Task;

bool SceneLoader::ContainsScene(std::string_view key) const {
    return AssetLoader::Singleton()->ContainsObject(std::string(key) + ".stelar");
}

Task<bool> SceneLoader::ContainsSceneAsync(std::string key) {
    return AssetLoader::Singleton()->ContainsObjectAsync(key + ".stelar");
}

Task<Ref<SceneHandle>> SceneLoader::LoadSceneAsync(std::string scenePath, LoadSceneMode loadSceneMode) {
    if (!co_await ContainsSceneAsync(scenePath)) co_return {};
    const Ref<SceneHandle> handle = handles.emplace_back(Engine::Make<SceneHandle>());
    const auto replaced =
        loadSceneMode == LoadSceneMode::Single ? Engine::Scenes::Loaded() : std::vector<Ref<Engine::Scene>>();
    const auto scene = co_await Engine::Scenes::LoadAsync(scenePath);
    for (const auto& old : replaced) co_await Engine::Scenes::UnloadAsync(old);
    if (!handle) {  // unloaded while it was still loading
        co_await Engine::Scenes::UnloadAsync(scene);
        co_return handle;
    }
    handle->scene = scene;
    handle->sceneName = scene->Name();
    handle->scenePath = scenePath;
    co_return handle;
}

SceneLoader::Handles SceneLoader::ExtractHandles(auto matches) {
    Handles extracted;
    for (auto& handle : handles) {
        if (matches(*handle)) extracted.push_back(std::move(handle));
    }
    std::erase_if(handles, [](const auto& handle) { return !handle; });
    return extracted;
}

Task<int> SceneLoader::UnloadAsync(Handles removed) {
    std::vector<Engine::AnyTask> tasks;
    for (const auto& handle : removed) tasks.push_back(Engine::Scenes::UnloadAsync(handle->scene));
    co_await Engine::WhenAll(std::move(tasks));
    co_return static_cast<int>(removed.size());
}

Task<bool> SceneLoader::UnloadSceneAsync(Ref<SceneHandle> sceneHandle) {
    co_await Core::WaitInitializationAsync(AssetManager::Singleton());
    co_return co_await UnloadAsync(ExtractHandles([&](const auto& handle) { return sceneHandle == &handle; })) > 0;
}

Task<int> SceneLoader::UnloadScenesAsync(std::string scenePath) {
    co_await Core::WaitInitializationAsync(AssetManager::Singleton());
    co_return co_await UnloadAsync(ExtractHandles([&](const auto& handle) { return handle.scenePath == scenePath; }));
}

Task<int> SceneLoader::UnloadScenesByNameAsync(std::string sceneName) {
    co_await Core::WaitInitializationAsync(AssetManager::Singleton());
    co_return co_await UnloadAsync(ExtractHandles([&](const auto& handle) { return handle.sceneName == sceneName; }));
}

Task<int> SceneLoader::UnloadAllScenesAsync() {
    co_await Core::WaitInitializationAsync(AssetManager::Singleton());
    co_return co_await UnloadAsync(ExtractHandles([](const auto&) { return true; }));
}

int SceneLoader::ScenesLoadedCount(std::string_view scenePath) const {
    return static_cast<int>(
        std::ranges::count(handles, scenePath, [](const auto& handle) { return handle->scenePath; }));
}

int SceneLoader::ScenesLoadedByNameCount(std::string_view sceneName) const {
    return static_cast<int>(
        std::ranges::count(handles, sceneName, [](const auto& handle) { return handle->sceneName; }));
}

}  // namespace Orvex::AssetManagement
