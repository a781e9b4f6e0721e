#pragma once

#include "engine/scene/Component.h"

#include <concepts>
#include <cstdint>
#include <span>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

namespace Engine {

class Scene;

/// A thing in a scene: a name, a place, components and children.
///
/// It belongs to its parent or its scene and ends by `Destroy`. Outside of any scene (the inside of a template) it
/// sleeps: no hook runs.
class GameObject final : public Object {
public:
    /// Makes an object below `parent`, or at the top of the active scene. With a rectangle below another one.
    static Ref<GameObject> Create(std::string name, Ref<GameObject> parent = {});
    /// Makes an object that sleeps until it is given a place by `Adopt`.
    static Own<GameObject> CreateAsleep(std::string name, bool withRectangle);

    explicit GameObject(std::string name) : name(std::move(name)) {}

    const std::string& Name() const { return name; }
    void SetName(std::string value) { name = std::move(value); }

    /// Its own switch.
    bool IsActive() const { return active; }
    /// Switches it and all below; their hooks run inside this call.
    void SetActive(bool on);
    /// Whether it and all above are active, in a loaded scene.
    bool IsActiveInHierarchy() const { return effective; }
    /// Destroyed in this frame: still there for whoever holds it, passed over by everybody else.
    bool IsCondemned() const { return condemned; }

    // The tree.
    GameObject* Parent() const { return parent.Get(); }
    std::span<const Own<GameObject>> Children() const { return children; }
    /// Moves it below `parent` (none: to the top of the active scene), keeping its place in the world or in its parent.
    void SetParent(Ref<GameObject> parent, bool keepWorldPlace = true);
    int SiblingIndex() const;
    void SetSiblingIndex(int index);
    /// Takes a sleeping object in as the last child and wakes it.
    Ref<GameObject> Adopt(Own<GameObject> child);
    /// The first object of that name below, at any depth; null when there is none.
    GameObject* Find(std::string_view name) const;
    Ref<Scene> GetScene() const { return scene; }
    /// Grows whenever anything on a canvas comes, goes, changes its order or is switched.
    static std::uint32_t CanvasChangeCount() { return canvasChanges; }

    // Components. `T` may be a class or an interface.
    Transform& GetTransform() const { return *transform; }
    RectTransform* GetRect() const { return rectangle; }
    template <std::derived_from<Component> T, class... Arguments>
    Ref<T> AddComponent(Arguments&&... arguments) {
        return AddComponent(Make<T>(std::forward<Arguments>(arguments)...)).template As<T>();
    }
    Ref<Component> AddComponent(Own<Component> component);
    std::span<const Own<Component>> Components() const { return components; }

    template <class T>
    Ref<T> GetComponent() const {
        return FirstHere<T>();
    }
    template <class T>
    std::vector<Ref<T>> GetComponents() const {
        std::vector<Ref<T>> found;
        CollectHere(found);
        return found;
    }
    /// On this object or below, parents first.
    template <class T>
    Ref<T> GetComponentInChildren(bool includeInactive = false) const {
        if (!includeInactive && !IsActiveInHierarchy()) return {};
        if (auto here = FirstHere<T>()) return here;
        for (const auto& child : children) {
            if (auto below = child->GetComponentInChildren<T>(includeInactive)) return below;
        }
        return {};
    }
    template <class T>
    std::vector<Ref<T>> GetComponentsInChildren(bool includeInactive = false) const {
        std::vector<Ref<T>> found;
        CollectBelow(found, includeInactive);
        return found;
    }
    /// On this object or the nearest one above.
    template <class T>
    Ref<T> GetComponentInParent() const {
        for (const GameObject* object = this; object; object = object->Parent()) {
            if (auto here = object->FirstHere<T>()) return here;
        }
        return {};
    }

protected:
    void OnGone() override;

private:
    friend class Component;
    friend class ObjectReader;
    friend class Scene;
    friend Own<GameObject> CopyAsleep(const GameObject& source);
    friend void Destroy(Ref<GameObject> object);
    friend void Destroy(Ref<Component> component);
    friend void EndDestroyedObjects();

    template <class T>
    Ref<T> FirstHere() const {
        for (const auto& component : components) {
            if (auto* found = dynamic_cast<T*>(component.Get())) return found;
        }
        return {};
    }
    template <class T>
    void CollectHere(std::vector<Ref<T>>& found) const {
        for (const auto& component : components) {
            if (auto* match = dynamic_cast<T*>(component.Get())) found.emplace_back(match);
        }
    }
    template <class T>
    void CollectBelow(std::vector<Ref<T>>& found, bool includeInactive) const {
        if (!includeInactive && !IsActiveInHierarchy()) return;
        CollectHere(found);
        for (const auto& child : children) child->CollectBelow(found, includeInactive);
    }

    void SetTransform(Own<Transform> transform);
    /// Works out who is active now, in this object and below, and runs the hooks that follow from it.
    void SyncActivity();
    bool UpdateEffective(std::vector<Ref<Component>>& changed);
    static void RunActivityHooks(const std::vector<Ref<Component>>& changed);
    void SetSceneBelow(Ref<Scene> scene);
    void ArriveInPlace();
    void CondemnBelow();
    void RunEndHooks();
    Own<GameObject> Leave();
    void NoteCanvasChange() const {
        if (rectangle) ++canvasChanges;
    }

    static inline std::uint32_t canvasChanges = 1;

    std::string name;
    Ref<GameObject> parent;
    Ref<Scene> scene;
    std::vector<Own<GameObject>> children;
    std::vector<Own<Component>> components;
    Transform* transform = nullptr;  // one of the components, and its rectangle form if it has one
    RectTransform* rectangle = nullptr;
    bool active = true;
    bool effective = false;
    bool condemned = false;
};

template <class T>
Ref<T> Component::GetComponent() const {
    return GetGameObject().GetComponent<T>();
}

/// Ends an object and all below it, or one component, with this frame. From now on searches, layout, drawing and the
/// pointer pass it over; for whoever holds it, it exists to the end of the frame, when its last hooks run.
void Destroy(Ref<GameObject> object);
void Destroy(Ref<Component> component);
/// The frame's step that does it.
void EndDestroyedObjects();

}  // namespace Engine
