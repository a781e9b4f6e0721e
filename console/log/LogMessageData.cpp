/*
 * Turns message kinds and whole messages into text.
 */
#include "console/log/LogMessageData.h"

#include "console/shell/PipkinUtility.h"
#include "engine/values/Format.h"

namespace Orvex::PipkinConsole {

// The names also end up in style classes, for example "log-type--Assert" for an assertion, so a
// changed name needs the same change in the style sheets.
std::string_view NameOf(Engine::LogKind kind) {
    switch (kind) {
        case Engine::LogKind::Error:
            return "Error";
        case Engine::LogKind::Assertion:
            return "Assert";
        case Engine::LogKind::Warning:
            return "Warning";
        case Engine::LogKind::Message:
            return "Log";
        case Engine::LogKind::Exception:
            return "Exception";
    }
    // Reached only by a value outside the enumeration.
    return {};
}

std::string LogMessageData::ToString() const {
    return Engine::Format(
        "[{0}] {1} - {2}\n{3}", NameOf(logType), PipkinUtility::ToText(timestamp), message, stackTrace);
}

}  // namespace Orvex::PipkinConsole
