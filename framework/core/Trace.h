#pragma once

#include "engine/frame/Log.h"
#include "engine/values/Format.h"
#include "engine/values/NameOf.h"
#include "framework/core/LogLevel.h"

#include <atomic>
#include <concepts>
#include <exception>
#include <string_view>

namespace Orvex::Core::Logging {

/// A message for `Trace`: text, a number or an exception. Converted to text only if it is logged.
class TraceMessage {
public:
    template <class T>
        requires std::constructible_from<Engine::FormatArgument, const T&>
    TraceMessage(const T& value) : value(value) {}
    TraceMessage(const char* text) : value(text ? text : "Null") {}
    TraceMessage(const std::exception& exception) : value(exception.what()) {}

    std::string ToText() const { return value.ToText({}); }

private:
    Engine::FormatArgument value;
};

/// Writes to the log by level. A call below the minimum level costs one comparison; check `IsLevelEnabled()` before
/// composing an expensive message. Thread-safe.
///
/// The message can be preceded by a tag: a string, or a type as the template argument
/// (`Trace::Info<Melodane>("Ready.")`).
namespace Trace {

using Origin = Engine::Log::Origin;

namespace Detail {

/// Below every level, so that the very first call gets to `ReadMinimumLogLevel`.
inline constexpr int NotLoaded = -1;
inline std::atomic<int> minimumLevel = NotLoaded;

LogLevel ReadMinimumLogLevel();
void Write(LogLevel level, const std::string_view* tag, const TraceMessage& message, const Origin& origin);

}  // namespace Detail

/// The lowest level that is logged, initially taken from `CoreSettings`.
inline LogLevel MinimumLogLevel() {
    const int level = Detail::minimumLevel.load(std::memory_order_relaxed);
    return level == Detail::NotLoaded ? Detail::ReadMinimumLogLevel() : static_cast<LogLevel>(level);
}
inline void SetMinimumLogLevel(LogLevel level) {
    Detail::minimumLevel.store(static_cast<int>(level), std::memory_order_relaxed);
}

inline bool IsLevelEnabled(LogLevel level) {
    return Detail::minimumLevel.load(std::memory_order_relaxed) <= static_cast<int>(level) &&
           MinimumLogLevel() <= level;
}

struct NoTag {};

template <class Tag = NoTag>
void Log(LogLevel level, const TraceMessage& message, Origin origin = Origin::current()) {
    constexpr std::string_view tag = Engine::NameOf<Tag>();
    if (IsLevelEnabled(level)) Detail::Write(level, std::same_as<Tag, NoTag> ? nullptr : &tag, message, origin);
}
inline void Log(LogLevel level, std::string_view tag, const TraceMessage& message, Origin origin = Origin::current()) {
    if (IsLevelEnabled(level)) Detail::Write(level, &tag, message, origin);
}

template <class Tag = NoTag>
void Verbose(const TraceMessage& message, Origin origin = Origin::current()) {
    Log<Tag>(LogLevel::Verbose, message, origin);
}
inline void Verbose(std::string_view tag, const TraceMessage& message, Origin origin = Origin::current()) {
    Log(LogLevel::Verbose, tag, message, origin);
}

template <class Tag = NoTag>
void Debug(const TraceMessage& message, Origin origin = Origin::current()) {
    Log<Tag>(LogLevel::Debug, message, origin);
}
inline void Debug(std::string_view tag, const TraceMessage& message, Origin origin = Origin::current()) {
    Log(LogLevel::Debug, tag, message, origin);
}

template <class Tag = NoTag>
void Info(const TraceMessage& message, Origin origin = Origin::current()) {
    Log<Tag>(LogLevel::Info, message, origin);
}
inline void Info(std::string_view tag, const TraceMessage& message, Origin origin = Origin::current()) {
    Log(LogLevel::Info, tag, message, origin);
}

template <class Tag = NoTag>
void Warning(const TraceMessage& message, Origin origin = Origin::current()) {
    Log<Tag>(LogLevel::Warning, message, origin);
}
inline void Warning(std::string_view tag, const TraceMessage& message, Origin origin = Origin::current()) {
    Log(LogLevel::Warning, tag, message, origin);
}

template <class Tag = NoTag>
void Fatal(const TraceMessage& message, Origin origin = Origin::current()) {
    Log<Tag>(LogLevel::Fatal, message, origin);
}
inline void Fatal(std::string_view tag, const TraceMessage& message, Origin origin = Origin::current()) {
    Log(LogLevel::Fatal, tag, message, origin);
}

/// Logs the exception regardless of the minimum level.
inline void LogException(const std::exception& exception, Origin origin = Origin::current()) {
    Engine::Log::Exception(exception, origin);
}
inline void LogException(std::exception_ptr exception, Origin origin = Origin::current()) {
    Engine::Log::Exception(std::move(exception), origin);
}

}  // namespace Trace

}  // namespace Orvex::Core::Logging
