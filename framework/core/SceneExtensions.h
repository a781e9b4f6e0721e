#pragma once

#include "engine/scene/GameObject.h"

#include <concepts>

namespace Orvex::Core::Extensions {

inline namespace GameObjectExtensions {

/// Returns the object's component of type `T`, adding one if there is none.
template <std::derived_from<Engine::Component> T>
Engine::Ref<T> GetOrAddComponent(Engine::GameObject& gameObject) {
    const auto found = gameObject.GetComponent<T>();
    return found ? found : gameObject.AddComponent<T>();
}

}  // namespace GameObjectExtensions

inline namespace ComponentExtensions {

template <std::derived_from<Engine::Component> T>
Engine::Ref<T> GetOrAddComponent(const Engine::Component& component) {
    return GetOrAddComponent<T>(component.GetGameObject());
}

}  // namespace ComponentExtensions

inline namespace ObjectExtensions {

template <class T>
bool IsNull(const Engine::Ref<T>& obj) {
    return !obj;
}
template <class T>
Engine::Ref<T> IfNull(const Engine::Ref<T>& obj, const Engine::Ref<T>& value) {
    return obj ? obj : value;
}
/// Despite its name it assigns nothing: use the result.
template <class T>
Engine::Ref<T> AssignIfNull(const Engine::Ref<T>& obj, const Engine::Ref<T>& value) {
    return IfNull(obj, value);
}

}  // namespace ObjectExtensions

}  // namespace Orvex::Core::Extensions
