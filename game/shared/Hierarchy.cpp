#include "game/shared/Hierarchy.h"

#include "engine/values/TypeName.h"

namespace GameUtils {

using Engine::Component;
using Engine::GameObject;
using Engine::Ref;

void SafeDestroyGo(Ref<GameObject> gameObject) { Engine::Destroy(gameObject); }

void SafeDestroyGo(Ref<Component> component) {
    if (component) Engine::Destroy(&component->GetGameObject());
}

void DestroyAllChildren(const GameObject& parent) {
    while (!parent.Children().empty()) Engine::Destroy(Ref<GameObject>(parent.Children().back()));
}

void DisableAllChildern(const GameObject& parent) {
    // By index, since a hook may change the list.
    for (std::size_t i = 0; i < parent.Children().size(); ++i) parent.Children()[i]->SetActive(false);
}

std::string GetNamesInHierarchy(const GameObject& go, std::string_view postfix) {
    std::string names(postfix);
    for (const auto* object = &go; object; object = object->Parent()) {
        names = object->Name() + (names.empty() ? "" : "/") + names;
    }
    return names;
}

std::string GetNamesInHierarchy(const Component& comp) {
    return GetNamesInHierarchy(comp.GetGameObject(), "[" + Engine::TypeName(typeid(comp)) + "]");
}

}  // namespace GameUtils
