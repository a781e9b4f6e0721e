#include "engine/scene/Scene.h"

#include "engine/tasks/Waits.h"

#include <algorithm>
#include <utility>

namespace Engine {
namespace {

struct LoadedScenes {
    std::vector<Own<Scene>> scenes;
    Ref<Scene> active;
    Ref<Scene> persistent;  // holds the objects that outlive their scene
};

LoadedScenes& State() {
    static auto& state = *new LoadedScenes;
    return state;
}

Own<Scene> Extract(const Ref<Scene>& scene) {
    auto& scenes = State().scenes;
    const auto found = std::ranges::find(scenes, scene.Get(), &Own<Scene>::Get);
    if (found == scenes.end()) return {};
    auto own = std::move(*found);
    scenes.erase(found);
    return own;
}

void DestroyRoots(const Scene& scene) {
    while (!scene.Roots().empty()) Destroy(Ref<GameObject>(scene.Roots().back()));
}

}  // namespace

Ref<GameObject> Scene::Adopt(Own<GameObject> root) {
    const Ref<GameObject> object = root;
    std::vector<Own<GameObject>> newRoots;
    newRoots.push_back(std::move(root));
    Adopt(std::move(newRoots));
    return object;
}

void Scene::Adopt(std::vector<Own<GameObject>> newRoots) {
    std::vector<Ref<Component>> changed;
    for (auto& root : newRoots) {
        root->SetSceneBelow(this);
        root->MarkTransformChanged();
        root->UpdateActiveInHierarchy(changed);
        roots.push_back(std::move(root));
    }
    GameObject::RunActivityHooks(changed);
}

GameObject* Scene::Find(std::string_view wanted) const {
    for (const auto& root : roots) {
        if (root->Name() == wanted) return root.Get();
    }
    for (const auto& root : roots) {
        if (auto* found = root->Find(wanted)) return found;
    }
    return nullptr;
}

namespace Scenes {

Ref<Scene> Create(std::string name) {
    auto& state = State();
    state.scenes.push_back(Make<Scene>(std::move(name)));
    return state.active = state.scenes.back();
}

Task<> UnloadAsync(Ref<Scene> scene) {
    const auto own = Extract(scene);
    if (!own) co_return;
    DestroyRoots(*own);
    co_await NextFrame();
    DestroyRoots(*own);     // others may have added objects meanwhile
    EndDestroyedObjects();  // if called between two frames, the last hooks haven't run yet
}

void UnloadAll() {
    auto& state = State();
    while (!state.scenes.empty()) {
        const auto own = Extract(state.scenes.back());
        DestroyRoots(*own);
        EndDestroyedObjects();
    }
}

Ref<Scene> Active() {
    auto& state = State();
    if (!state.active) {
        const auto other = std::ranges::find_if(
            state.scenes.rbegin(), state.scenes.rend(), [&](const auto& scene) { return state.persistent != scene; });
        state.active = other != state.scenes.rend() ? Ref<Scene>(*other) : Create("Untitled");
    }
    return state.active;
}

void SetActive(Ref<Scene> scene) { State().active = scene; }

std::vector<Ref<Scene>> Loaded() { return {State().scenes.begin(), State().scenes.end()}; }

Ref<Scene> Find(std::string_view name) {
    for (const auto& scene : State().scenes) {
        if (scene->Name() == name) return scene;
    }
    return {};
}

void KeepAfterUnload(Ref<GameObject> object) {
    auto& state = State();
    const auto active = Active();
    if (!state.persistent) state.persistent = Create("Kept");
    state.active = state.persistent;
    object->SetParent({});
    state.active = active;
}

}  // namespace Scenes
}  // namespace Engine
