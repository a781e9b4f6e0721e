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

/// A node of a scene's object tree, with a name, a transform, components and children.
///
/// Its parent or its scene owns it; `Destroy` ends it. Outside any scene, as in a template, it is asleep: no hook runs.
class GameObject final : public Object {
public:
    /// Creates an object below `parent`, or at the top of the active scene. It gets a rectangle if its parent has one.
    static Ref<GameObject> Create(std::string name, Ref<GameObject> parent = {});
    /// Creates an object that is asleep until `Adopt` brings it into a scene.
    static Own<GameObject> CreateAsleep(std::string name, bool withRectangle);

    explicit GameObject(std::string name) : name(std::move(name)) {}

    const std::string& Name() const { return name; }
    void SetName(std::string value) { name = std::move(value); }

    /// Whether the object itself is switched on; its parents may still be off.
    bool IsActive() const { return active; }
    /// Switches the object on or off, and with it everything below. The hooks run inside this call.
    void SetActive(bool on);
    /// Whether the object and all its ancestors are active, in a loaded scene.
    bool IsActiveInHierarchy() const { return activeInHierarchy; }
    /// Whether the object was destroyed in this frame: references to it still work, but everything else skips it.
    bool IsCondemned() const { return condemned; }

    // The tree.
    GameObject* Parent() const { return parent.Get(); }
    std::span<const Own<GameObject>> Children() const { return children; }
    /// Moves the object below `parent`, or to the top of the active scene, keeping its world or its local transform.
    void SetParent(Ref<GameObject> parent, bool keepWorldTransform = true);
    int SiblingIndex() const;
    void SetSiblingIndex(int index);
    /// Adds a sleeping object as the last child and wakes it.
    Ref<GameObject> Adopt(Own<GameObject> child);
    /// Returns the first descendant with that name, or null. Direct children are checked first.
    GameObject* Find(std::string_view name) const;
    Ref<Scene> GetScene() const { return scene; }
    /// Incremented whenever anything on a canvas is added, removed, reordered or switched on or off.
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
    /// Searches this object and everything below, parents first.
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
    /// Searches this object, then its ancestors from the nearest one up.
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
    /// Recalculates which objects are active, from this one down, and runs the hooks that follow from it.
    void SyncActivity();
    bool UpdateActiveInHierarchy(std::vector<Ref<Component>>& changed);
    static void RunActivityHooks(const std::vector<Ref<Component>>& changed);
    void SetSceneBelow(Ref<Scene> scene);
    void MarkTransformChanged();
    void CondemnBelow();
    void RunEndHooks();
    Own<GameObject> Detach();
    void CountCanvasChange() const {
        if (rectangle) ++canvasChanges;
    }

    static inline std::uint32_t canvasChanges = 1;

    std::string name;
    Ref<GameObject> parent;
    Ref<Scene> scene;
    std::vector<Own<GameObject>> children;
    std::vector<Own<Component>> components;
    Transform* transform = nullptr;  // one of the components; `rectangle` is the same one if it is a `RectTransform`
    RectTransform* rectangle = nullptr;
    bool active = true;
    bool activeInHierarchy = false;
    bool condemned = false;
};

template <class T>
Ref<T> Component::GetComponent() const {
    return GetGameObject().GetComponent<T>();
}

/// Destroys an object with everything below it, or one component, at the end of this frame. From now on searches,
/// layout, drawing and the pointer skip it; references to it work until then, when its last hooks run.
void Destroy(Ref<GameObject> object);
void Destroy(Ref<Component> component);
/// The step of the frame that ends what was destroyed.
void EndDestroyedObjects();

}  // namespace Engine
