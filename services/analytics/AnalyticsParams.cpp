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
    const auto place = std::ranges::find(entries, name, &Entry::first);
    if (place == entries.end()) {
        entries.emplace_back(name, std::move(value));
    } else {
        place->second = std::move(value);
    }
}

const AnalyticsValue* AnalyticsParams::Find(std::string_view name) const {
    const auto place = std::ranges::find(entries, name, &Entry::first);
    return place == entries.end() ? nullptr : &place->second;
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
