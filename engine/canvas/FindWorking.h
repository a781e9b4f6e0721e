#pragma once

#include "engine/scene/GameObject.h"

#include <type_traits>
#include <typeinfo>

namespace Engine {

/// The component of just this class that works on an object, or null. Many times faster than `GetComponent`: canvases
/// ask it for every object.
template <class T>
T* FindWorking(const GameObject& object) {
    static_assert(std::is_final_v<T>);
    for (const auto& component : object.Components()) {
        auto& found = *component;
        if (typeid(found) == typeid(T) && found.IsActiveAndEnabled()) return static_cast<T*>(&found);
    }
    return nullptr;
}

}  // namespace Engine
