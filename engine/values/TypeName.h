#pragma once

#include <string>
#include <typeinfo>

namespace Engine {

// The name of an object's dynamic type, for messages: `TypeName(typeid(component))`.

/// With namespaces: "UI::Lobby::LobbyForm".
std::string FullTypeName(const std::type_info& type);
/// Without namespaces: "LobbyForm".
std::string TypeName(const std::type_info& type);

}  // namespace Engine
