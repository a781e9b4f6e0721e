#pragma once

#include "engine/scene/GameObject.h"
#include "engine/tasks/Task.h"

#include <span>
#include <string>
#include <string_view>
#include <vector>

namespace Engine {

/// A set of objects that are loaded and unloaded together. Several scenes may be loaded at once.
class Scene final : public Object {
public:
    explicit Scene(std::string name) : name(std::move(name)) {}

    const std::string& Name() const { return name; }
    std::span<const Own<GameObject>> Roots() const { return roots; }
    /// Adds a sleeping object at the top of the scene and wakes it.
    Ref<GameObject> Adopt(Own<GameObject> root);
    /// Adds several objects and wakes them together: `OnCreated` runs on all of them before any `OnEnabled`.
    void Adopt(std::vector<Own<GameObject>> newRoots);
    /// Returns the first object with that name at any depth, or null. Objects at the top are checked first.
    GameObject* Find(std::string_view name) const;

private:
    friend class GameObject;
    friend void EndDestroyedObjects();

    std::string name;
    std::vector<Own<GameObject>> roots;
};

/// The loaded scenes.
namespace Scenes {

/// Whether a scene file with that name exists.
bool Exists(std::string_view name);
/// Loads a scene in addition to those already loaded. The first hooks of its objects have run when the task ends.
Task<Ref<Scene>> LoadAsync(std::string name);
/// Unloads a scene. The last hooks of its objects have run when the task ends.
Task<> UnloadAsync(Ref<Scene> scene);

/// Creates an empty scene and makes it the active one.
Ref<Scene> Create(std::string name);
void UnloadAll();

/// The scene that new objects go to: the last one loaded, unless `SetActive` has chosen another. Never null.
Ref<Scene> Active();
void SetActive(Ref<Scene> scene);
std::vector<Ref<Scene>> Loaded();
Ref<Scene> Find(std::string_view name);

/// Keeps an object alive when its scene is unloaded, until the program ends.
void KeepAfterUnload(Ref<GameObject> object);

/// Returns the first component of that class or interface in the loaded scenes, or null.
template <class T>
Ref<T> FindComponent(bool includeInactive = false) {
    for (const auto& scene : Loaded()) {
        for (const auto& root : scene->Roots()) {
            if (auto found = root->GetComponentInChildren<T>(includeInactive)) return found;
        }
    }
    return {};
}

}  // namespace Scenes

}  // namespace Engine
