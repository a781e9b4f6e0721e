#pragma once

#include "engine/values/NameOf.h"
#include "framework/wallet/ValuableId.h"

#include <algorithm>
#include <cstdint>
#include <optional>
#include <string_view>
#include <type_traits>
#include <vector>

#include <boost/describe.hpp>
#include <boost/mp11.hpp>

namespace EnumUtils {

namespace Detail {

struct NamedValue {
    std::string_view name;
    std::int64_t value;
};

/// Parses a name, several comma-separated names (their values are combined), or a number.
std::optional<std::int64_t> Parse(std::string_view text, const std::vector<NamedValue>& members, bool ignoreCase);

template <class Enum>
const std::vector<NamedValue>& Members() {
    static const auto members = [] {
        std::vector<NamedValue> list;
        boost::mp11::mp_for_each<boost::describe::describe_enumerators<Enum>>(
            [&](auto member) { list.push_back({member.name, static_cast<std::int64_t>(member.value)}); });
        return list;
    }();
    return members;
}

}  // namespace Detail

/// All values, the negative ones last.
template <class Enum>
const std::vector<Enum>& GetValues() {
    static const auto values = [] {
        std::vector<Enum> list;
        for (const auto& member : Detail::Members<Enum>()) list.push_back(static_cast<Enum>(member.value));
        std::ranges::sort(list, {}, [](Enum value) {
            return static_cast<std::make_unsigned_t<std::underlying_type_t<Enum>>>(value);
        });
        return list;
    }();
    return values;
}

/// Parses an id such as "Currency/Soft". The type's name must match exactly. Numbers needn't be those of an enumerator.
/// If the id can't be parsed, `value` is 0.
template <class Enum>
bool TryParseEnumWithPrefix(std::string_view id, bool ignoreCase, Enum& value) {
    value = {};
    constexpr auto type = Engine::NameOf<Enum>();
    if (!id.starts_with(type) || id.substr(type.size(), 1) != "/") return false;
    const auto found = Detail::Parse(id.substr(type.size() + 1), Detail::Members<Enum>(), ignoreCase);
    if (!found || !std::in_range<std::underlying_type_t<Enum>>(*found)) return false;
    value = static_cast<Enum>(*found);
    return true;
}
template <class Enum>
bool TryParseEnumWithPrefix(std::string_view id, Enum& value) {
    return TryParseEnumWithPrefix(id, true, value);
}

template <class Enum>
bool TryParse(const Orvex::Wallet::ValuableId& valuable, bool ignoreCase, Enum& value) {
    return TryParseEnumWithPrefix(valuable.Id(), ignoreCase, value);
}
template <class Enum>
bool TryParse(const Orvex::Wallet::ValuableId& valuable, Enum& value) {
    return TryParse(valuable, true, value);
}

}  // namespace EnumUtils
