#pragma once

#include <string>
#include <typeinfo>

namespace Engine {

// The declared name of what an object really is, for messages: `TypeName(typeid(component))`.

/// With its namespaces: "UI::Lobby::LobbyForm".
std::string FullTypeName(const std::type_info& type);
/// Alone: "LobbyForm".
std::string TypeName(const std::type_info& type);

}  // namespace Engine
