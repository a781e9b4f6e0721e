#pragma once

#include "engine/values/Format.h"
#include "engine/values/NameOf.h"

#include <compare>
#include <cstddef>
#include <functional>
#include <string>
#include <string_view>
#include <type_traits>
#include <utility>

namespace Orvex::Core {

/// Base class of string ids. They can also be made from an enumerator, as in "Currency/Soft". Saved as strings.
class TextId {
public:
    TextId() = default;
    TextId(std::string id) : id(std::move(id)) {}
    TextId(std::string_view id) : id(id) {}
    TextId(const char* id) : id(id) {}
    /// "Enumeration/Enumerator"; a value without a name is written as a number.
    template <class Enum>
        requires std::is_enum_v<Enum>
    TextId(Enum value) : id(Engine::Format("{0}/{1}", Engine::NameOf<Enum>(), value)) {}

    const std::string& Id() const { return id; }
    const std::string& ToString() const { return id; }

    bool operator==(const TextId&) const = default;
    auto operator<=>(const TextId&) const = default;

    struct Hash {
        std::size_t operator()(const TextId& id) const noexcept { return std::hash<std::string>()(id.id); }
    };

private:
    std::string id;
};

}  // namespace Orvex::Core
