#pragma once

#include "engine/objects/Object.h"
#include "engine/objects/Own.h"
#include "engine/scene/Scene.h"
#include "engine/tasks/Task.h"
#include "framework/core/SingletonInstance.h"

#include <string>
#include <string_view>
#include <vector>

namespace Orvex::AssetManagement {

/// Whether a loaded scene replaces the open ones or is added to them.
enum class LoadSceneMode { Single, Additive };

/// A scene that `SceneLoader` has loaded or is loading.
class SceneHandle final : public Engine::Object {
public:
    /// Empty until the scene is loaded.
    const std::string& SceneName() const { return sceneName; }
    const std::string& ScenePath() const { return scenePath; }
    Engine::Ref<Engine::Scene> Scene() const { return scene; }

private:
    friend class SceneLoader;

    std::string sceneName;
    std::string scenePath;
    Engine::Ref<Engine::Scene> scene;
};

/// Loads scenes by their path in the catalogue ("Lobby") and keeps a handle to each until it is unloaded.
class SceneLoader final : public Engine::Object, public Core::SingletonOf<SceneLoader> {
public:
    /// Returns null, without logging, if the catalogue has no such scene.
    Engine::Task<Engine::Ref<SceneHandle>> LoadSceneAsync(std::string scenePath, LoadSceneMode loadSceneMode);
    /// Returns false if this loader doesn't hold the handle, or no longer does.
    Engine::Task<bool> UnloadSceneAsync(Engine::Ref<SceneHandle> sceneHandle);
    // These return the number of unloaded scenes.
    Engine::Task<int> UnloadScenesAsync(std::string scenePath);
    Engine::Task<int> UnloadScenesByNameAsync(std::string sceneName);
    Engine::Task<int> UnloadAllScenesAsync();

    bool ContainsScene(std::string_view key) const;
    Engine::Task<bool> ContainsSceneAsync(std::string key);

    bool IsSceneLoaded(std::string_view scenePath) const { return ScenesLoadedCount(scenePath) > 0; }
    int ScenesLoadedCount(std::string_view scenePath) const;
    bool SceneLoadedByName(std::string_view sceneName) const { return ScenesLoadedByNameCount(sceneName) > 0; }
    int ScenesLoadedByNameCount(std::string_view sceneName) const;

private:
    using Handles = std::vector<Engine::Own<SceneHandle>>;

    static Engine::Task<int> UnloadAsync(Handles removed);
    /// Removes and returns the handles for which `matches` is true.
    Handles ExtractHandles(auto matches);

    Handles handles;
};

}  // namespace Orvex::AssetManagement
