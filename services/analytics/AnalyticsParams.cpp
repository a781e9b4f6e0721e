#include "services/analytics/AnalyticsParams.h"

#include "engine/values/Format.h"

#include <algorithm>

namespace Orvex::Analytics {

std::string AnalyticsValue::ToText() const {
    return std::visit(
        [](const auto& value) -> std::string {
            if constexpr (std::same_as<std::decay_t<decltype(value)>, std::monostate>) {
                return {};
            } else {
                return Engine::FormatArgument(value).ToText({});
            }
        },
        content);
}

void AnalyticsParams::Set(std::string_view name, AnalyticsValue value) {
    const auto found = std::ranges::find(entries, name, &Entry::first);
    if (found == entries.end()) {
        entries.emplace_back(name, std::move(value));
    } else {
        found->second = std::move(value);
    }
}

const AnalyticsValue* AnalyticsParams::Find(std::string_view name) const {
    const auto found = std::ranges::find(entries, name, &Entry::first);
    return found == entries.end() ? nullptr : &found->second;
}

std::string AnalyticsParams::ToString() const {
    std::string text;
    for (const auto& [name, value] : entries) {
        if (!text.empty()) text += ", ";
        text += name + "=" + value.ToText();
    }
    return text;
}

}  // namespace Orvex::Analytics
