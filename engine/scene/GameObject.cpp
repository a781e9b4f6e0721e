/*
 * Keeps the tree of scene objects: who owns whom, which objects are active, and how they end. An
 * object in a scene is owned by its parent's children list or by the scene's root list, and moving
 * it means detaching it from one and appending it to another. Activity is cached in
 * activeInHierarchy; SyncActivity first updates it for the subtree and then runs the hooks of the
 * components affected. Destroy takes things out of the tree at once, but their last hooks and
 * their release wait for EndDestroyedObjects.
 */
#include "engine/scene/GameObject.h"

#include "engine/scene/RectTransform.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Transform.h"

#include <algorithm>
#include <stdexcept>

namespace Engine {
namespace {

std::vector<Own<GameObject>>& CondemnedObjects() {
    // Allocated and not freed, so objects still listed at exit aren't released while other statics
    // are being torn down.
    static auto& list = *new std::vector<Own<GameObject>>;
    return list;
}

std::vector<Own<Component>>& CondemnedComponents() {
    static auto& list = *new std::vector<Own<Component>>;
    return list;
}

}  // namespace

Own<GameObject> GameObject::CreateAsleep(std::string name, bool withRectangle) {
    auto object = Make<GameObject>(std::move(name));
    if (withRectangle) {
        auto rectangle = Make<RectTransform>();
        object->rectangle = rectangle.Get();
        object->SetTransform(std::move(rectangle));
    } else {
        object->SetTransform(Make<Transform>());
    }
    return object;
}

Ref<GameObject> GameObject::Create(std::string name, Ref<GameObject> parent) {
    auto object = CreateAsleep(std::move(name), parent && parent->GetRect());
    return parent ? parent->Adopt(std::move(object)) : Scenes::Active()->Adopt(std::move(object));
}

void GameObject::SetTransform(Own<Transform> owner) {
    transform = owner.Get();
    AddComponent(std::move(owner));
}

Ref<Component> GameObject::AddComponent(Own<Component> owner) {
    const Ref<Component> component = owner;
    component->gameObject = this;
    components.push_back(std::move(owner));
    CountCanvasChange();
    if (activeInHierarchy) {
        component->SyncCreated();
        if (component) component->SyncEnabled();
    }
    return component;
}

void GameObject::SetActive(bool on) {
    if (active == on) return;
    active = on;
    SyncActivity();
}

void GameObject::SyncActivity() {
    std::vector<Ref<Component>> changed;
    if (UpdateActiveInHierarchy(changed)) RunActivityHooks(changed);
}

// Two passes put the OnCreated hooks before the first OnEnabled. When the objects turn inactive,
// the first pass does nothing, because SyncCreated needs an active object.
void GameObject::RunActivityHooks(const std::vector<Ref<Component>>& changed) {
    // Hooks may switch, move or destroy anything, so each component checks the current state when its turn comes.
    for (const auto& component : changed) {
        if (component) component->SyncCreated();
    }
    for (const auto& component : changed) {
        if (component) component->SyncEnabled();
    }
}

bool GameObject::UpdateActiveInHierarchy(std::vector<Ref<Component>>& changed) {
    const bool parentActive = parent ? parent->activeInHierarchy : static_cast<bool>(scene);
    const bool now = active && parentActive && !condemned;
    // Children depend on this object only through activeInHierarchy, so if that stays the same,
    // nothing below changes either. A switched-off child of an object being deactivated stops
    // here.
    if (now == activeInHierarchy) return false;
    activeInHierarchy = now;
    CountCanvasChange();
    for (const auto& component : components) changed.emplace_back(component);
    for (const auto& child : children) child->UpdateActiveInHierarchy(changed);
    return true;
}

Ref<GameObject> GameObject::Adopt(Own<GameObject> child) {
    const Ref<GameObject> object = child;
    object->parent = this;
    object->SetSceneBelow(scene);
    children.push_back(std::move(child));
    CountCanvasChange();
    object->MarkTransformChanged();
    // Last, because it runs hooks, which should find the parent, the scene and the children list
    // settled.
    object->SyncActivity();
    return object;
}

void GameObject::MarkTransformChanged() {
    transform->MarkMoved();
    if (rectangle) rectangle->MarkResized();
}

void GameObject::SetSceneBelow(Ref<Scene> value) {
    scene = value;
    for (const auto& child : children) child->SetSceneBelow(value);
}

void GameObject::SetParent(Ref<GameObject> target, bool keepWorldTransform) {
    if (condemned) return;  // a destroyed object stays where it is
    for (const auto* ancestor = target.Get(); ancestor; ancestor = ancestor->Parent()) {
        if (ancestor == this) throw std::invalid_argument("\"" + name + "\" can't be its own parent");
    }
    const auto position = transform->Position();
    const auto rotation = transform->Rotation();
    const auto scale = transform->WorldScale();

    // Detach finds the owning list through parent or scene, so both must still hold their old
    // values.
    auto own = Detach();
    parent = target;
    auto& siblings = target ? target->children : Scenes::Active()->roots;
    SetSceneBelow(target ? target->scene : Scenes::Active());
    siblings.push_back(std::move(own));
    CountCanvasChange();
    transform->MarkMoved();
    const auto parentScale = target ? target->transform->WorldScale() : glm::vec3(1);
    const bool isFlat =
        glm::any(glm::lessThan(glm::abs(parentScale), glm::vec3(1e-6f)));  // a scale of 0 can't be undone
    if (keepWorldTransform && !isFlat) {
        transform->SetPosition(position);
        transform->SetRotation(rotation);
        // World scale 2 under a parent of scale 4 gives a local scale of 0.5.
        transform->SetLocalScale(scale / parentScale);
    }
    if (rectangle) rectangle->MarkResized();
    SyncActivity();
    for (const auto& component : GetComponentsInChildren<Component>(true)) {
        if (component && component->created) component->Call(&Component::OnParentChanged);
    }
}

Own<GameObject> GameObject::Detach() {
    CountCanvasChange();
    auto& siblings = parent ? parent->children : scene->roots;
    const auto found = std::ranges::find(siblings, this, &Own<GameObject>::Get);
    // Moving the pointer out first leaves an empty Own, so the erase releases nothing. The parent
    // and scene fields keep their old values; SetParent replaces them, Destroy does not.
    auto own = std::move(*found);
    siblings.erase(found);
    return own;
}

int GameObject::SiblingIndex() const {
    const auto& siblings = parent ? parent->children : scene->roots;
    return static_cast<int>(std::ranges::find(siblings, this, &Own<GameObject>::Get) - siblings.begin());
}

void GameObject::SetSiblingIndex(int index) {
    if (condemned) return;
    CountCanvasChange();
    auto& siblings = parent ? parent->children : scene->roots;
    const auto from = siblings.begin() + SiblingIndex();
    const auto to = siblings.begin() + std::clamp(index, 0, static_cast<int>(siblings.size()) - 1);
    // Rotating shifts the objects in between by one. In A, B, C, D, moving A to 2 gives B, C, A,
    // D; moving D to 1 gives A, D, B, C. An index of 9 is clamped to 3.
    if (from < to) {
        std::rotate(from, from + 1, to + 1);
    } else {
        std::rotate(to, from, from + 1);
    }
}

// Looks at the direct children first, then searches below them one after another. A deep match
// below the first child therefore wins over a shallower one below the second.
GameObject* GameObject::Find(std::string_view wanted) const {
    for (const auto& child : children) {
        if (child->name == wanted) return child.Get();
    }
    for (const auto& child : children) {
        if (auto* found = child->Find(wanted)) return found;
    }
    return nullptr;
}

// Marking the descendants too makes a later Destroy or SetParent on one of them return early.
void GameObject::CondemnBelow() {
    condemned = true;
    for (const auto& child : children) child->CondemnBelow();
}

void GameObject::RunEndHooks() {
    std::vector<Ref<Component>> all;
    const auto collect = [&](const auto& self, const GameObject& object) -> void {
        for (const auto& component : object.components) all.emplace_back(component);
        for (const auto& child : object.children) self(self, *child);
    };
    collect(collect, *this);
    Component::RunEndHooks(all);
}

// Clearing the list releases the children, whose own OnGone carries this on down the tree.
void GameObject::OnGone() {
    children.clear();
    components.clear();
}

void Destroy(Ref<GameObject> object) {
    if (!object || object->condemned) return;
    object->CondemnBelow();
    // The list now owns the object, so references to it stay valid until its last hooks have run.
    CondemnedObjects().push_back(object->Detach());
}

void Destroy(Ref<Component> component) {
    if (!component) return;
    auto& object = component->GetGameObject();
    if (component == object.transform) throw std::logic_error("\"" + object.Name() + "\" needs its transform");
    const auto found = std::ranges::find(object.components, component.Get(), &Own<Component>::Get);
    if (found == object.components.end()) return;  // destroyed already
    CondemnedComponents().push_back(std::move(*found));
    object.components.erase(found);
    object.CountCanvasChange();
}

void EndDestroyedObjects() {
    while (!CondemnedObjects().empty() || !CondemnedComponents().empty()) {  // last hooks may destroy more
        // Emptying the lists first lets hooks add to them during the loops; those additions get
        // another round. What this round took out is released when the two locals go out of scope,
        // after its hooks have run.
        const auto objects = std::exchange(CondemnedObjects(), {});
        const auto components = std::exchange(CondemnedComponents(), {});
        for (const auto& component : components) Component::RunEndHooks({component});
        for (const auto& object : objects) object->RunEndHooks();
    }
}

}  // namespace Engine
