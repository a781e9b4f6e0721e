/*
 * Turns runtime type information into readable names.
 */
#include "engine/values/TypeName.h"

#include <cstdlib>
#include <memory>

#include <cxxabi.h>

namespace Engine {

std::string FullTypeName(const std::type_info& type) {
    // The demangled name is allocated with `malloc`, hence `std::free`. It is null on failure.
    const std::unique_ptr<char, void (*)(void*)> name(
        abi::__cxa_demangle(type.name(), nullptr, nullptr, nullptr), std::free);
    return name ? name.get() : type.name();
}

std::string TypeName(const std::type_info& type) {
    const auto full = FullTypeName(type);
    // Ignores colons in template arguments: "A::B<C::D>" gives "B<C::D>".
    const auto colon = full.substr(0, full.find('<')).rfind("::");
    return colon == std::string::npos ? full : full.substr(colon + 2);
}

}  // namespace Engine
