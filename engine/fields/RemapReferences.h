#pragma once

#include "engine/fields/Fields.h"

#include <cstdint>
#include <unordered_map>
#include <utility>

namespace Engine {

/// Maps objects to their replacements, such as originals to their copies.
class Replacements {
public:
    void Add(Object& old, Object& replacement) { byIdentity.emplace(Ref<Object>(&old).Identity(), &replacement); }
    bool IsEmpty() const { return byIdentity.empty(); }
    Object* Find(std::uint64_t identity) const {
        const auto found = byIdentity.find(identity);
        return found == byIdentity.end() ? nullptr : found->second;
    }

private:
    std::unordered_map<std::uint64_t, Object*> byIdentity;
};

/// Redirects all references in a value to their replacements, in nested values, lists and map keys too, then calls
/// `OnLoaded()` on every value that has one, inner ones first.
template <class T>
void RemapReferences(T& value, const Replacements& replacements) {
    using namespace Detail;
    if constexpr (std::is_arithmetic_v<T> || std::is_enum_v<T> || std::same_as<T, std::string>) {
        return;
    } else if constexpr (Reference<T>) {
        using Target = std::remove_pointer_t<decltype(value.Get())>;
        if (auto* replacement = replacements.Find(value.Identity())) value = dynamic_cast<Target*>(replacement);
    } else if constexpr (IsA<T, std::optional>) {
        if (value) RemapReferences(*value, replacements);
    } else if constexpr (List<T>) {
        if constexpr (!std::same_as<typename T::value_type, bool>) {
            for (auto& item : value) RemapReferences(item, replacements);
        }
    } else if constexpr (Set<T>) {
        if constexpr (Reference<typename T::key_type>) {
            T remapped;
            for (auto member : value) {
                RemapReferences(member, replacements);
                remapped.insert(member);
            }
            value = std::move(remapped);
        }
    } else if constexpr (Map<T>) {
        if constexpr (Reference<typename T::key_type>) {
            if (!replacements.IsEmpty()) {
                T remapped;
                for (auto& [key, item] : value) {
                    auto newKey = key;
                    RemapReferences(newKey, replacements);
                    remapped[newKey] = std::move(item);
                }
                value = std::move(remapped);
            }
        }
        for (auto& [key, item] : value) RemapReferences(item, replacements);
    } else if constexpr (Described<T> && !ParsesText<T> && !ConstructibleFromText<T>) {
        boost::mp11::mp_for_each<FieldsOf<T>>([&](auto field) { RemapReferences(value.*field.pointer, replacements); });
        if constexpr (requires { value.OnLoaded(); }) value.OnLoaded();
    }
}

}  // namespace Engine
