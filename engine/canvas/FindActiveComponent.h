#pragma once

#include "engine/scene/GameObject.h"

#include <algorithm>
#include <type_traits>
#include <typeinfo>

namespace Engine {

/// Returns the object's active component of exactly this class, or null. Many times faster than `GetComponent`:
/// canvases call it for every object.
template <class T>
T* FindActiveComponent(const GameObject& object) {
    static_assert(std::is_final_v<T>);
    for (const auto& component : object.Components()) {
        auto& found = *component;
        if (typeid(found) == typeid(T) && found.IsActiveAndEnabled()) return static_cast<T*>(&found);
    }
    return nullptr;
}

/// Whether a test is true for any active component: `AnyActiveComponent(object, &ILayoutIgnorer::IgnoresLayout)`.
template <class Interface>
bool AnyActiveComponent(const GameObject& object, bool (Interface::*test)() const) {
    return std::ranges::any_of(object.Components(), [&](const auto& component) {
        const auto* found = component->IsActiveAndEnabled() ? dynamic_cast<const Interface*>(component.Get()) : nullptr;
        return found && (found->*test)();
    });
}

}  // namespace Engine
