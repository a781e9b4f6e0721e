#include "game/shared/EnumUtils.h"

#include "engine/values/Characters.h"
#include "engine/values/Numbers.h"

namespace EnumUtils::Detail {
namespace {

bool HasName(const NamedValue& member, std::string_view name, bool ignoreCase) {
    return ignoreCase ? Engine::EqualsIgnoreCase(member.name, name) : member.name == name;
}

}  // namespace

std::optional<std::int64_t> Parse(std::string_view text, const std::vector<NamedValue>& members, bool ignoreCase) {
    text = Engine::Trim(text);
    if (text.empty()) return std::nullopt;
    if (const auto number = Engine::ParseNumber<std::int64_t>(text.substr(text.starts_with('+') ? 1 : 0)))
        return number;
    std::int64_t combined = 0;
    while (true) {
        const auto comma = text.find(',');
        const auto name = Engine::Trim(text.substr(0, comma));
        const auto member = std::ranges::find_if(
            members, [&](const NamedValue& candidate) { return HasName(candidate, name, ignoreCase); });
        if (member == members.end()) return std::nullopt;
        combined |= member->value;
        if (comma == std::string_view::npos) return combined;
        text.remove_prefix(comma + 1);
    }
}

}  // namespace EnumUtils::Detail
