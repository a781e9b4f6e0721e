#pragma once

#include "engine/fields/Fields.h"

#include <cstdint>
#include <unordered_map>
#include <utility>

namespace Engine {

/// Maps objects to their replacements, such as originals to their copies.
class Replacements {
public:
    void Add(Object& old, Object& replacement) { places.emplace(Ref<Object>(&old).Identity(), &replacement); }
    bool IsEmpty() const { return places.empty(); }
    Object* Find(std::uint64_t identity) const {
        const auto found = places.find(identity);
        return found == places.end() ? nullptr : found->second;
    }

private:
    std::unordered_map<std::uint64_t, Object*> places;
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
        if (auto* other = replacements.Find(value.Identity())) value = dynamic_cast<Target*>(other);
    } else if constexpr (IsA<T, std::optional>) {
        if (value) RemapReferences(*value, replacements);
    } else if constexpr (List<T>) {
        if constexpr (!std::same_as<typename T::value_type, bool>) {
            for (auto& item : value) RemapReferences(item, replacements);
        }
    } else if constexpr (Set<T>) {
        if constexpr (Reference<typename T::key_type>) {
            T settled;
            for (auto member : value) {
                RemapReferences(member, replacements);
                settled.insert(member);
            }
            value = std::move(settled);
        }
    } else if constexpr (Map<T>) {
        if constexpr (Reference<typename T::key_type>) {
            if (!replacements.IsEmpty()) {
                T settled;
                for (auto& [key, item] : value) {
                    auto newKey = key;
                    RemapReferences(newKey, replacements);
                    settled[newKey] = std::move(item);
                }
                value = std::move(settled);
            }
        }
        for (auto& [key, item] : value) RemapReferences(item, replacements);
    } else if constexpr (Described<T> && !ParsesText<T> && !MadeOfText<T>) {
        boost::mp11::mp_for_each<FieldsOf<T>>([&](auto field) { RemapReferences(value.*field.pointer, replacements); });
        if constexpr (requires { value.OnLoaded(); }) value.OnLoaded();
    }
}

}  // namespace Engine
