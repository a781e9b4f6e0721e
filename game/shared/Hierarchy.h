#pragma once

#include "engine/scene/GameObject.h"

#include <string>
#include <string_view>

namespace GameUtils {

/// Destroys the object, or the component's whole object, if it still exists.
void SafeDestroyGo(Engine::Ref<Engine::GameObject> gameObject);
void SafeDestroyGo(Engine::Ref<Engine::Component> component);

/// Destroys the direct children. Each leaves its parent at once, so a simple loop over them would miss every other one.
void DestroyAllChildren(const Engine::GameObject& parent);

/// Switches off the direct children.
void DisableAllChildern(const Engine::GameObject& parent);

/// Returns the names from the root down, for messages: "Canvas/Panel/Button". With a component:
/// ".../Button/[UIButtonInvoker]".
std::string GetNamesInHierarchy(const Engine::GameObject& go, std::string_view postfix = {});
std::string GetNamesInHierarchy(const Engine::Component& comp);

}  // namespace GameUtils
