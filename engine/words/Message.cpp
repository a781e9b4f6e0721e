#include "engine/words/Message.h"

#include "engine/values/Numbers.h"

#include <algorithm>

namespace Engine {
namespace {

/// Calls `text` for each piece of plain text, and `place` with the name and format of each placeholder.
template <class Text, class Place>
void Walk(std::string_view message, Text text, Place place) {
    const auto fail = [&](const char* why) { throw FormatError("Message \"" + std::string(message) + "\": " + why); };
    while (!message.empty()) {
        const auto brace = std::min(message.find_first_of("{}"), message.size());
        text(message.substr(0, brace));
        message.remove_prefix(brace);
        if (message.empty()) return;
        if (message.size() > 1 && message[1] == message[0]) {
            text(message.substr(0, 1));
            message.remove_prefix(2);
            continue;
        }
        const auto end = message.find('}');
        if (message[0] == '}') fail("a closing brace without an opening one");
        if (end == std::string_view::npos) fail("an opening brace without a closing one");
        const auto inside = message.substr(1, end - 1);
        const auto colon = std::min(inside.find(':'), inside.size());
        place(inside.substr(0, colon), inside.substr(std::min(colon + 1, inside.size())));
        message.remove_prefix(end + 1);
    }
}

}  // namespace

const FormatArgument* NamedValues::Find(std::string_view name) const {
    const auto found = std::ranges::find(values, name, &Value::first);
    return found == values.end() ? nullptr : &found->second;
}

std::string FillMessage(std::string_view message, const NamedValues& values) {
    std::string filled;
    Walk(
        message, [&](std::string_view text) { filled += text; },
        [&](std::string_view name, std::string_view format) {
            const auto* value = values.Find(name);
            if (!value) throw FormatError("Message \"" + std::string(message) + "\": no \"" + std::string(name) + "\"");
            const auto bar = format.find('|');
            if (format == "+1") {
                filled += std::to_string(ParseNumber<int>(value->ToText("")).value_or(0) + 1);
            } else if (bar == std::string_view::npos) {
                filled += value->ToText(format);
            } else {
                filled += value->ToText("") == "1" ? format.substr(0, bar) : format.substr(bar + 1);
            }
        });
    return filled;
}

std::vector<std::string> PlaceholdersOf(std::string_view message) {
    std::vector<std::string> found;
    Walk(message, [](std::string_view) {}, [&](std::string_view name, std::string_view) { found.emplace_back(name); });
    return found;
}

}  // namespace Engine
