/*
 * Fills named placeholders in messages and lists their names. Both tasks share `ParseMessage`,
 * which walks the message once from left to right and hands each piece to a callback. Malformed
 * braces throw a `FormatError`, and so does a name without a value when filling.
 */
#include "engine/words/Message.h"

#include "engine/values/Numbers.h"

#include <algorithm>

namespace Engine {
namespace {

/// Calls `onText` for each piece of plain text, and `onPlaceholder` with the name and format of each placeholder.
template <class OnText, class OnPlaceholder>
void ParseMessage(std::string_view message, OnText onText, OnPlaceholder onPlaceholder) {
    const auto fail = [&](const char* why) { throw FormatError("Message \"" + std::string(message) + "\": " + why); };
    while (!message.empty()) {
        // Without another brace, the whole rest is plain text.
        const auto brace = std::min(message.find_first_of("{}"), message.size());
        onText(message.substr(0, brace));
        message.remove_prefix(brace);
        if (message.empty()) return;
        // A doubled brace stands for a single one: "{{" gives "{".
        if (message.size() > 1 && message[1] == message[0]) {
            onText(message.substr(0, 1));
            message.remove_prefix(2);
            continue;
        }
        const auto end = message.find('}');
        if (message[0] == '}') fail("a closing brace without an opening one");
        if (end == std::string_view::npos) fail("an opening brace without a closing one");
        const auto placeholder = message.substr(1, end - 1);
        const auto colon = std::min(placeholder.find(':'), placeholder.size());
        // "{count:00}" gives the name "count" and the format "00". Without a colon the format is
        // empty; the inner `min` keeps `substr` from starting past the end, which would throw.
        onPlaceholder(placeholder.substr(0, colon), placeholder.substr(std::min(colon + 1, placeholder.size())));
        message.remove_prefix(end + 1);
    }
}

}  // namespace

// Returns the first value of that name, or null.
const FormatArgument* NamedValues::Find(std::string_view name) const {
    const auto found = std::ranges::find(values, name, &Value::first);
    return found == values.end() ? nullptr : &found->second;
}

std::string FillMessage(std::string_view message, const NamedValues& values) {
    std::string filled;
    ParseMessage(
        message, [&](std::string_view text) { filled += text; },
        [&](std::string_view name, std::string_view format) {
            const auto* value = values.Find(name);
            if (!value) throw FormatError("Message \"" + std::string(message) + "\": no \"" + std::string(name) + "\"");
            const auto bar = format.find('|');
            // "+1" shows the number after the value, so 4 gives "5"; a value that isn't a whole
            // number counts as 0.
            if (format == "+1") {
                filled += std::to_string(ParseNumber<int>(value->ToText("")).value_or(0) + 1);
            } else if (bar == std::string_view::npos) {
                filled += value->ToText(format);
            } else {
                // Chooses between singular and plural: "coin|coins" gives "coin" if the value's
                // text is exactly "1", otherwise "coins".
                filled += value->ToText("") == "1" ? format.substr(0, bar) : format.substr(bar + 1);
            }
        });
    return filled;
}

// Names come in order of appearance, and a name used twice is listed twice.
std::vector<std::string> PlaceholdersOf(std::string_view message) {
    std::vector<std::string> found;
    ParseMessage(
        message, [](std::string_view) {}, [&](std::string_view name, std::string_view) { found.emplace_back(name); });
    return found;
}

}  // namespace Engine
