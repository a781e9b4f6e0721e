#include "game/shared/EnumUtils.h"

#include <charconv>

namespace EnumUtils::Detail {
namespace {

std::string_view Trim(std::string_view text) {
    constexpr std::string_view Blanks = " \t\r\n\v\f";
    const auto begin = text.find_first_not_of(Blanks);
    if (begin == std::string_view::npos) return {};
    return text.substr(begin, text.find_last_not_of(Blanks) - begin + 1);
}

char ToLower(char letter) { return letter >= 'A' && letter <= 'Z' ? static_cast<char>(letter - 'A' + 'a') : letter; }

bool AreEqual(std::string_view a, std::string_view b, bool ignoreCase) {
    if (!ignoreCase) return a == b;
    return std::ranges::equal(a, b, {}, ToLower, ToLower);
}

std::optional<std::int64_t> ParseNumber(std::string_view text) {
    if (text.starts_with('+')) text.remove_prefix(1);
    std::int64_t number = 0;
    const auto* end = text.data() + text.size();
    const auto [stop, error] = std::from_chars(text.data(), end, number);
    return error == std::errc() && stop == end ? std::optional(number) : std::nullopt;
}

}  // namespace

std::optional<std::int64_t> Parse(std::string_view text, const std::vector<NamedValue>& members, bool ignoreCase) {
    text = Trim(text);
    if (text.empty()) return std::nullopt;
    if (const auto number = ParseNumber(text)) return number;
    std::int64_t combined = 0;
    while (true) {
        const auto comma = text.find(',');
        const auto name = Trim(text.substr(0, comma));
        const auto member = std::ranges::find_if(
            members, [&](const NamedValue& known) { return AreEqual(known.name, name, ignoreCase); });
        if (member == members.end()) return std::nullopt;
        combined |= member->value;
        if (comma == std::string_view::npos) return combined;
        text.remove_prefix(comma + 1);
    }
}

}  // namespace EnumUtils::Detail
