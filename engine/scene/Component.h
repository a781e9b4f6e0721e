#pragma once

#include "engine/objects/Own.h"

#include <vector>

#include <boost/describe/class.hpp>

namespace Engine {

class GameObject;
class RectTransform;
class Transform;

/// A piece of behaviour or appearance on a scene object.
///
/// Hooks that a call such as `SetActive`, `SetParent` or `Copy` brings about run inside that call; all others run at a
/// fixed point in the frame. Exceptions from hooks are logged.
class Component : public Object {
public:
    GameObject& GetGameObject() const { return *gameObject; }
    Transform& GetTransform() const;
    /// The object's transform as a `RectTransform`; throws if it isn't one.
    RectTransform& GetRect() const;

    /// Whether the component itself is switched on; its object may still be inactive.
    bool IsEnabled() const { return enabled; }
    void SetEnabled(bool on);
    /// Whether the component is enabled and its object and all ancestors are active.
    bool IsActiveAndEnabled() const { return activeAndEnabled; }

    template <class T>
    Ref<T> GetComponent() const;

protected:
    /// Runs once, when the object first becomes active: parents before children, and before any `OnEnabled`.
    virtual void OnCreated() {}
    virtual void OnEnabled() {}
    /// Runs once, in the first frame in which the component is active, before `OnUpdate`.
    virtual void OnStart() {}
    // An override that needs no more updates calls the base version, which takes the component off the frame's list.
    virtual void OnUpdate() { wantsUpdate = false; }
    virtual void OnLateUpdate() { wantsLateUpdate = false; }
    virtual void OnDisabled() {}
    /// Runs once, at the end of the frame in which the component was destroyed, if `OnCreated` has run.
    virtual void OnDestroyed() {}
    /// The object or one of its ancestors has a new parent.
    virtual void OnParentChanged() {}
    /// The rectangle has a new size. Runs before the layout pass, and again after it.
    virtual void OnRectangleChanged() {}
    // The window has gained or lost the keyboard focus.
    virtual void OnFocused() {}
    virtual void OnFocusLost() {}

private:
    friend class GameObject;
    friend class ComponentLists;
    friend void Destroy(Ref<Component> component);
    friend void EndDestroyedObjects();
    friend void NotifyResizedRectangles();
    friend void NotifyComponentsOfFocus(bool focused);

    void SyncCreated();
    void SyncEnabled();
    /// Calls a hook and logs what it throws.
    void Call(void (Component::*hook)());
    static void RunEndHooks(const std::vector<Ref<Component>>& components);

    Ref<GameObject> gameObject;
    bool enabled = true;
    bool created = false;
    bool activeAndEnabled = false;
    bool started = false;
    bool wantsUpdate = true;
    bool wantsLateUpdate = true;
    bool isListed = false;

    BOOST_DESCRIBE_CLASS(Component, (), (), (), (enabled))
};

/// These run the hooks of all components; only the engine calls them.
void StartAndUpdateComponents();
void LateUpdateComponents();
void NotifyComponentsOfFocus(bool focused);

}  // namespace Engine
