#pragma once

#include "engine/scene/GameObject.h"
#include "engine/tasks/Task.h"

#include <span>
#include <string>
#include <string_view>
#include <vector>

namespace Engine {

/// A set of objects that are loaded and unloaded together. Several may be loaded at once.
class Scene final : public Object {
public:
    explicit Scene(std::string name) : name(std::move(name)) {}

    const std::string& Name() const { return name; }
    std::span<const Own<GameObject>> Roots() const { return roots; }
    /// Takes a sleeping object in and wakes it.
    Ref<GameObject> Adopt(Own<GameObject> root);
    /// Takes several in and wakes them together: all are created before any is enabled.
    void Adopt(std::vector<Own<GameObject>> arriving);
    /// The first object of that name; null when there is none.
    GameObject* Find(std::string_view name) const;

private:
    friend class GameObject;
    friend void EndDestroyedObjects();

    std::string name;
    std::vector<Own<GameObject>> roots;
};

/// The loaded scenes.
namespace Scenes {

/// Whether there is a file of that scene.
bool Exists(std::string_view name);
/// Loads a scene's file beside what is loaded already; its hooks have run when the task ends.
Task<Ref<Scene>> LoadAsync(std::string name);
/// The hooks of all its objects have run when the task ends.
Task<> UnloadAsync(Ref<Scene> scene);

/// An empty scene.
Ref<Scene> Create(std::string name);
void UnloadAll();

/// Where new objects go: the scene loaded last, unless another one is named.
Ref<Scene> Active();
void SetActive(Ref<Scene> scene);
std::vector<Ref<Scene>> Loaded();
Ref<Scene> Find(std::string_view name);

/// Keeps an object beyond its scene, to the program's end.
void Keep(Ref<GameObject> object);

/// One component of that class or interface in the loaded scenes.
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
