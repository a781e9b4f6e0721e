/*
 * Colours log messages line by line, so that no colour tag spans a line break.
 */
#include "framework/core/LogLevel.h"

#include "engine/values/Format.h"

namespace Orvex::Core::Logging {

std::string LogLevelExtensions::GetColoredMessage(
    std::string_view message, std::string_view color, std::string_view startTag, std::string_view endTag) {
    std::string result;
    while (true) {
        const auto end = message.find('\n');
        // Without a further line break, `end` is `npos` and `substr` takes the rest. An empty
        // message still gives one tagged line.
        result += Engine::Format("{0}<color={1}>{2}</color>{3}", startTag, color, message.substr(0, end), endTag);
        if (end == std::string_view::npos) return result;
        result += '\n';
        message.remove_prefix(end + 1);
    }
}

}  // namespace Orvex::Core::Logging
