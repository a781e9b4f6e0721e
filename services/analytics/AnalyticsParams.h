#pragma once

#include "engine/values/Decimal.h"

#include <concepts>
#include <cstdint>
#include <string>
#include <string_view>
#include <type_traits>
#include <utility>
#include <variant>
#include <vector>

namespace Orvex::Analytics {

/// The value of an event's parameter: a text, a number, a boolean or null.
class AnalyticsValue {
public:
    AnalyticsValue() = default;
    AnalyticsValue(bool value) : content(value) {}
    AnalyticsValue(float value) : content(value) {}
    AnalyticsValue(double value) : content(value) {}
    AnalyticsValue(Engine::Decimal value) : content(value) {}
    AnalyticsValue(std::signed_integral auto value) : content(std::int64_t{value}) {}
    AnalyticsValue(std::unsigned_integral auto value) : content(std::uint64_t{value}) {}
    template <class Enum>
        requires std::is_enum_v<Enum>
    AnalyticsValue(Enum value) : AnalyticsValue(static_cast<std::underlying_type_t<Enum>>(value)) {}
    AnalyticsValue(const char* value) : content(std::string(value)) {}
    AnalyticsValue(std::string_view value) : content(std::string(value)) {}
    AnalyticsValue(std::string value) : content(std::move(value)) {}

    using Content =
        std::variant<std::monostate, bool, std::int64_t, std::uint64_t, float, double, Engine::Decimal, std::string>;
    const Content& Get() const { return content; }
    bool IsNull() const { return content.index() == 0; }
    /// Returns the value as text, independently of the machine's language; empty for null.
    std::string ToText() const;

    bool operator==(const AnalyticsValue&) const = default;

private:
    Content content;
};

/// The parameters of one event, in the order in which they were added.
class AnalyticsParams {
public:
    using Entry = std::pair<std::string, AnalyticsValue>;

    AnalyticsParams() = default;
    AnalyticsParams(std::initializer_list<Entry> entries) : entries(entries) {}

    /// Adds a parameter, or replaces the value of the one with this name.
    void Set(std::string_view name, AnalyticsValue value);
    const AnalyticsValue* Find(std::string_view name) const;

    bool IsEmpty() const { return entries.empty(); }
    auto begin() const { return entries.begin(); }
    auto end() const { return entries.end(); }

    /// Returns a text such as "a=1, b=".
    std::string ToString() const;

    bool operator==(const AnalyticsParams&) const = default;

private:
    std::vector<Entry> entries;
};

}  // namespace Orvex::Analytics
