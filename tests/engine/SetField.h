/*
 * Lets tests set private and inherited fields by name, through the descriptions that
 * Boost.Describe holds of a type.
 */
#pragma once

#include <concepts>
#include <stdexcept>
#include <string>
#include <string_view>

#include <boost/describe.hpp>
#include <boost/mp11.hpp>

namespace Engine {

/// Sets a described field by its name, as a file would.
template <class T, class Value>
void SetField(T& object, std::string_view name, const Value& value) {
    using Fields =
        boost::describe::describe_members<T, boost::describe::mod_any_access | boost::describe::mod_inherited>;
    bool found = false;
    boost::mp11::mp_for_each<Fields>([&](auto field) {
        using Field = std::remove_cvref_t<decltype(object.*field.pointer)>;
        // Fields of unsuitable types are left out at compile time, as the cast wouldn't compile
        // for them. A right name with a wrong type therefore throws like an unknown name.
        if constexpr (std::convertible_to<Value, Field>) {
            if (name != field.name) return;
            object.*field.pointer = static_cast<Field>(value);
            found = true;
        }
    });
    if (!found) throw std::runtime_error("No field \"" + std::string(name) + "\" takes this value");
}

}  // namespace Engine
