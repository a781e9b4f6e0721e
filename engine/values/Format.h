#pragma once

#include <array>
#include <concepts>
#include <cstdint>
#include <stdexcept>
#include <string>
#include <string_view>
#include <type_traits>
#include <variant>

#include <boost/describe/enum_to_string.hpp>
#include <boost/describe/enumerators.hpp>

namespace Engine {

class FormatError : public std::runtime_error {
public:
    using std::runtime_error::runtime_error;
};

/// A type with formats of its own, such as times and exact prices: `ToText(format)` applies them.
template <class T>
concept FormatsItself = requires(const T& value) {
    { value.ToText(std::string_view()) } -> std::convertible_to<std::string>;
};

/// A value to insert into a pattern. It may point to the original value, so it must not outlive the call.
class FormatArgument {
public:
    FormatArgument(bool value) : content(std::string_view(value ? "True" : "False")) {}
    FormatArgument(float value) : content(value) {}
    FormatArgument(double value) : content(value) {}
    FormatArgument(std::integral auto value) : content(Widen(value)) {}
    FormatArgument(const char* value) : content(std::string_view(value)) {}
    FormatArgument(std::string_view value) : content(value) {}
    FormatArgument(const std::string& value) : content(std::string_view(value)) {}
    /// A described enumerator is formatted as its name, or as its number if it has none.
    template <class Enum>
        requires boost::describe::has_describe_enumerators<Enum>::value
    FormatArgument(Enum value) : FormatArgument(static_cast<std::underlying_type_t<Enum>>(value)) {
        if (const char* name = boost::describe::enum_to_string(value, nullptr)) content = std::string_view(name);
    }
    template <FormatsItself T>
    FormatArgument(const T& value)
        : content(CustomValue{&value, [](const void* object, std::string_view format) {
                                  return std::string(static_cast<const T*>(object)->ToText(format));
                              }}) {}

    /// Formats the value by a pattern such as "00", "#,0.00", "+#;-#;0", "F1" or one of its type's own. An empty
    /// pattern gives plain text.
    std::string ToText(std::string_view format) const;

private:
    struct CustomValue {
        const void* value;
        std::string (*toText)(const void*, std::string_view);
    };

    template <class T>
    static auto Widen(T value) {
        if constexpr (std::signed_integral<T>) {
            return std::int64_t{value};
        } else {
            return std::uint64_t{value};
        }
    }

    std::variant<std::int64_t, std::uint64_t, float, double, std::string_view, CustomValue> content;
};

/// Formats `units` as a number whose last `decimals` digits are behind the decimal point.
std::string FormatDecimals(std::int64_t units, int decimals, std::string_view format);

/// Fills in a pattern's placeholders: `Format("{0:00}:{1:00}", 5, 7)` gives "05:07"; "{{" gives a brace. The result is
/// the same on every machine: decimal point, comma between thousands.
std::string FormatArguments(std::string_view pattern, const FormatArgument* arguments, std::size_t count);

template <class... Arguments>
std::string Format(std::string_view pattern, const Arguments&... arguments) {
    const std::array<FormatArgument, sizeof...(Arguments)> list{FormatArgument(arguments)...};
    return FormatArguments(pattern, list.data(), list.size());
}

}  // namespace Engine
