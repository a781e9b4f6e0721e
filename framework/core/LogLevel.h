#pragma once

#include "engine/frame/Log.h"

#include <string>
#include <string_view>

#include <boost/describe.hpp>

namespace Orvex::Core::Logging {

enum class LogLevel { Verbose = 0, Debug = 1, Info = 2, Warning = 3, Fatal = 4 };
BOOST_DESCRIBE_ENUM(LogLevel, Verbose, Debug, Info, Warning, Fatal)

inline namespace LogLevelExtensions {

constexpr Engine::LogKind GetLogType(LogLevel level) {
    if (level == LogLevel::Fatal) return Engine::LogKind::Error;
    return level == LogLevel::Warning ? Engine::LogKind::Warning : Engine::LogKind::Message;
}

constexpr std::string_view GetMessage(LogLevel, std::string_view message) { return message; }

/// Wraps each line of the message in a colour tag, between `startTag` and `endTag`.
std::string GetColoredMessage(
    std::string_view message, std::string_view color, std::string_view startTag, std::string_view endTag);

}  // namespace LogLevelExtensions

}  // namespace Orvex::Core::Logging
