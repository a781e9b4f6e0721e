#pragma once

#include "engine/frame/Log.h"
#include "engine/values/DateTime.h"

#include <string>
#include <string_view>

namespace Orvex::PipkinConsole {

/// The name under which a kind of message stands in texts and style classes.
std::string_view NameOf(Engine::LogKind kind);

/// One message that was logged.
struct LogMessageData {
    Engine::DateTime timestamp;  // local
    std::string message;
    std::string stackTrace;  // the one place that the log knows: where it was written
    Engine::LogKind logType = Engine::LogKind::Message;

    /// As it is copied to the clipboard: "[Error] 12/24/2026 03:25:41 PM - what happened", then where.
    std::string ToString() const;
};

}  // namespace Orvex::PipkinConsole
