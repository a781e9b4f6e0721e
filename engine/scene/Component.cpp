/*
 * Decides when the hooks of components are due and calls them. SyncCreated and SyncEnabled compare
 * a component's flags with the state of its object and call a hook on a change. A component that
 * becomes active also goes to ComponentLists, which holds it for OnStart and the frame updates.
 * Hooks can activate, disable or destroy other components while a list is being walked, so the
 * loops use checked references and test the state again before a call.
 */
#include "engine/scene/Component.h"

#include "engine/frame/Log.h"
#include "engine/scene/GameObject.h"
#include "engine/scene/RectTransform.h"
#include "engine/scene/Scene.h"

#include <stdexcept>
#include <vector>

namespace Engine {

/// The components that are updated every frame. Those without an update hook of their own drop out after the first call
/// and cost nothing from then on.
class ComponentLists {
public:
    // A component switched on, off and on again before Start runs is queued twice; the started
    // flag keeps OnStart from running twice.
    static void Add(Component& component) {
        if (!component.started) notStarted.emplace_back(&component);
        AddToUpdates(component);
    }

    static void Start() {
        for (std::size_t i = 0; i < notStarted.size(); ++i) {  // `OnStart` may activate further components
            // Copied, not referenced: an OnStart that queues another component can make the vector
            // reallocate.
            const auto component = notStarted[i];
            if (component && component->activeAndEnabled && !component->started &&
                !component->gameObject->IsCondemned()) {
                component->started = true;
                component->Call(&Component::OnStart);
            }
        }
        notStarted.clear();
    }

    static void Update() { Run(updating, &Component::OnUpdate, &Component::wantsUpdate); }
    static void LateUpdate() { Run(lateUpdating, &Component::OnLateUpdate, &Component::wantsLateUpdate); }

private:
    using List = std::vector<Ref<Component>>;

    static void AddToUpdates(Component& component) {
        if (component.isListed) return;
        component.isListed = true;
        if (component.wantsUpdate) updating.emplace_back(&component);
        if (component.wantsLateUpdate) lateUpdating.emplace_back(&component);
    }

    // Compacts the list while walking it. With A, B, C where B is gone and C's hook adds D, A and
    // C move to places 0 and 1, place 2 is erased, and D follows them, not yet run.
    static void Run(List& list, void (Component::*hook)(), bool Component::* wantsHook) {
        const std::size_t count = list.size();  // components that join meanwhile start with the next frame
        std::size_t keptCount = 0;
        for (std::size_t i = 0; i < count; ++i) {
            const auto component = list[i];
            if (component && component->activeAndEnabled) component->Call(hook);
            const auto* still = component.Get();  // the hook may have destroyed the component
            if (still && still->*wantsHook) list[keptCount++] = component;
        }
        list.erase(
            list.begin() + static_cast<List::difference_type>(keptCount),
            list.begin() + static_cast<List::difference_type>(count));
    }

    static inline List notStarted, updating, lateUpdating;
};

Transform& Component::GetTransform() const { return gameObject->GetTransform(); }

RectTransform& Component::GetRect() const {
    auto* rectangle = gameObject->GetRect();
    if (!rectangle) throw std::logic_error("\"" + gameObject->Name() + "\" has no rectangle");
    return *rectangle;
}

void Component::SetEnabled(bool on) {
    enabled = on;
    if (gameObject) SyncEnabled();
}

void Component::SyncCreated() {
    if (created || !gameObject->IsActiveInHierarchy()) return;
    created = true;
    Call(&Component::OnCreated);
}

void Component::SyncEnabled() {
    // An OnCreated may call SetEnabled on a component whose own OnCreated is still to come; the
    // created test holds back its OnEnabled until then.
    const bool isActive = created && enabled && gameObject->IsActiveInHierarchy();
    if (isActive == activeAndEnabled) return;
    activeAndEnabled = isActive;
    gameObject->CountCanvasChange();
    if (isActive) ComponentLists::Add(*this);
    Call(isActive ? &Component::OnEnabled : &Component::OnDisabled);
}

void Component::Call(void (Component::*hook)()) {
    Log::Guard([&] { (this->*hook)(); });
}

// Two passes, so that the whole group is disabled before the first OnDestroyed. The flag is
// cleared directly because Destroy doesn't recompute the object's activity, so SyncEnabled might
// see no change.
void Component::RunEndHooks(const std::vector<Ref<Component>>& components) {
    for (const auto& component : components) {
        if (!component || !component->activeAndEnabled) continue;
        component->activeAndEnabled = false;
        component->Call(&Component::OnDisabled);
    }
    for (const auto& component : components) {
        if (component && component->created) component->Call(&Component::OnDestroyed);
    }
}

void StartAndUpdateComponents() {
    ComponentLists::Start();
    ComponentLists::Update();
}

void LateUpdateComponents() {
    ComponentLists::Start();  // those activated since the update
    ComponentLists::LateUpdate();
}

void NotifyComponentsOfFocus(bool focused) {
    for (const auto& scene : Scenes::Loaded()) {
        // Collected first, because a focus hook may change the hierarchy that is being walked.
        std::vector<Ref<Component>> listeners;
        for (const auto& root : scene->Roots()) {
            std::ranges::move(root->GetComponentsInChildren<Component>(), std::back_inserter(listeners));
        }
        for (const auto& component : listeners) {
            if (!component || !component->activeAndEnabled) continue;
            component->Call(focused ? &Component::OnFocused : &Component::OnFocusLost);
        }
    }
}

}  // namespace Engine
