#pragma once

#include "engine/values/NameOf.h"

#include <concepts>
#include <functional>
#include <string>
#include <string_view>
#include <type_traits>
#include <utility>

#include <boost/describe.hpp>
#include <boost/describe/enum_to_string.hpp>

namespace Orvex::Wallet {

/// The name of something that the player can hold a number of: a currency, a score, a card's fragments, a token.
class ValuableId {
public:
    ValuableId() = default;
    ValuableId(std::string id) : id(std::move(id)) {}
    ValuableId(std::string_view id) : id(id) {}
    ValuableId(const char* id) : id(id) {}
    /// The enumeration's name, a slash and the value's: "Currency/Soft". A value without a name gives its number.
    template <class Enum>
        requires std::is_enum_v<Enum>
    ValuableId(Enum value) : id(std::string(Engine::NameOf<Enum>()) + "/") {
        const char* name = boost::describe::enum_to_string(value, nullptr);
        id += name ? name : std::to_string(static_cast<std::underlying_type_t<Enum>>(value));
    }

    const std::string& Id() const { return id; }
    const std::string& ToString() const { return id; }

    bool operator==(const ValuableId&) const = default;
    auto operator<=>(const ValuableId&) const = default;

private:
    std::string id;

    BOOST_DESCRIBE_CLASS(ValuableId, (), (), (), (id))
};

}  // namespace Orvex::Wallet

template <>
struct std::hash<Orvex::Wallet::ValuableId> {
    std::size_t operator()(const Orvex::Wallet::ValuableId& id) const { return std::hash<std::string>()(id.Id()); }
};
