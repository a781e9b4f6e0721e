#pragma once

#include "engine/frame/Log.h"
#include "engine/values/DateTime.h"

#include <string>
#include <string_view>

namespace Orvex::PipkinConsole {

/// The name of a message kind in texts and style classes.
std::string_view NameOf(Engine::LogKind kind);

/// A logged message.
struct LogMessageData {
    Engine::DateTime timestamp;  // local
    std::string message;
    std::string stackTrace;  // only the place in the code that logged the message
    Engine::LogKind logType = Engine::LogKind::Message;

    /// The text for the clipboard: "[Error] 12/24/2026 03:25:41 PM - what happened", and the place on the next line.
    std::string ToString() const;
};

}  // namespace Orvex::PipkinConsole
