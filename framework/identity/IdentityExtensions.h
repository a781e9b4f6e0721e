#pragma once

#include "engine/scene/GameObject.h"
#include "engine/values/Format.h"
#include "engine/values/NameOf.h"
#include "framework/identity/IdentityExceptions.h"
#include "framework/identity/IdentityManager.h"

#include <string>
#include <string_view>
#include <vector>

namespace Orvex::IdentityManagement {

/// Gives scene objects their names and fetches the components of named ones.
inline namespace IdentityExtensions {

/// Names the object, adding an `Identity` when it has none.
Engine::Ref<Identity> SetIdentity(Engine::GameObject& sceneObject, IdentityKey key);
inline Engine::Ref<Identity> SetIdentity(Engine::Component& component, IdentityKey key) {
    return SetIdentity(component.GetGameObject(), std::move(key));
}

/// Removes the object's name. Returns false if it has no `Identity`.
bool InvalidateIdentity(Engine::GameObject& sceneObject);
inline bool InvalidateIdentity(Engine::Component& component) { return InvalidateIdentity(component.GetGameObject()); }

/// Returns the component `T` of the object with this key, which must have an index. Throws if either is missing.
template <class T>
Engine::Ref<T> GetIdentity(const IdentityManager& manager, const IdentityKey& key) {
    if (auto component = manager.GetIdentity(key)->template GetComponent<T>()) return component;
    throw IdentityComponentNotExistsException(Engine::Format(
        "Component \"{0}\" does not exist for identity with key {1}.", Engine::FullNameOf<T>(), key.ToString()));
}
template <class T>
Engine::Ref<T> GetIdentity(const IdentityManager& manager, std::string_view group, std::string_view id, int index) {
    return GetIdentity<T>(manager, manager.GetIdentity(group, id, index)->Key());
}

/// The same, but returns null instead of throwing.
template <class T>
Engine::Ref<T> TryGetIdentity(const IdentityManager& manager, const IdentityKey& key) {
    const auto identity = manager.TryGetIdentity(key);
    return identity ? identity->template GetComponent<T>() : Engine::Ref<T>();
}
template <class T>
Engine::Ref<T> TryGetIdentity(const IdentityManager& manager, std::string_view group, std::string_view id, int index) {
    const auto identity = manager.TryGetIdentity(group, id, index);
    return identity ? identity->template GetComponent<T>() : Engine::Ref<T>();
}

/// Returns the component `T` of each identity that has one, in the same order.
template <class T>
std::vector<Engine::Ref<T>> WithComponent(const IdentityManager::Identities& identities) {
    std::vector<Engine::Ref<T>> found;
    for (const auto& identity : identities) {
        if (auto component = identity->template GetComponent<T>()) found.push_back(component);
    }
    return found;
}

}  // namespace IdentityExtensions
}  // namespace Orvex::IdentityManagement
