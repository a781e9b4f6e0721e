#pragma once

#include "engine/objects/Own.h"

#include <vector>

#include <boost/describe/class.hpp>

namespace Engine {

class GameObject;
class RectTransform;
class Transform;

/// A piece of behaviour or looks on a scene object.
///
/// Hooks run inside the call that brings them about (switching activity, copying a template); only `OnStart`,
/// `OnUpdate` and `OnLateUpdate` belong to the frame. What a hook throws is logged.
class Component : public Object {
public:
    GameObject& GetGameObject() const { return *gameObject; }
    Transform& GetTransform() const;
    /// The transform of an object on a canvas; throws when there is none.
    RectTransform& GetRect() const;

    /// The component's own switch.
    bool IsEnabled() const { return enabled; }
    void SetEnabled(bool on);
    /// Whether it works now: its switch is on, and its object and all above are active.
    bool IsActiveAndEnabled() const { return working; }

    template <class T>
    Ref<T> GetComponent() const;

protected:
    /// Once, when its object first becomes active; parents before children, all before the first `OnEnabled`.
    virtual void OnCreated() {}
    virtual void OnEnabled() {}
    /// Once, in the first frame in which it works, before its first `OnUpdate`.
    virtual void OnStart() {}
    // An override that calls these ends its own updates: the plain ones take the component off the frame's list.
    virtual void OnUpdate() { updates = false; }
    virtual void OnLateUpdate() { lateUpdates = false; }
    virtual void OnDisabled() {}
    /// Once, at the end of the frame in which it was destroyed, if it was ever created.
    virtual void OnDestroyed() {}
    /// It or something above it has a new parent.
    virtual void OnParentChanged() {}
    /// Its rectangle has another size; told before layout.
    virtual void OnRectangleChanged() {}
    // The window is in use, or no longer.
    virtual void OnFocused() {}
    virtual void OnFocusLost() {}

private:
    friend class GameObject;
    friend class ComponentLists;
    friend void Destroy(Ref<Component> component);
    friend void EndDestroyedObjects();
    friend void TellChangedRectangles();
    friend void TellComponentsFocus(bool focused);

    void SyncCreated();
    void SyncEnabled();
    /// Calls a hook and logs what it throws.
    void Call(void (Component::*hook)());
    static void RunEndHooks(const std::vector<Ref<Component>>& components);

    Ref<GameObject> gameObject;
    bool enabled = true;
    bool created = false;
    bool working = false;
    bool started = false;
    bool updates = true;
    bool lateUpdates = true;
    bool isListed = false;

    BOOST_DESCRIBE_CLASS(Component, (), (), (), (enabled))
};

/// The frame's side of components.
void StartAndUpdateComponents();
void LateUpdateComponents();
void TellComponentsFocus(bool focused);

}  // namespace Engine
