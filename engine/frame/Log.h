#pragma once

#include <concepts>
#include <exception>
#include <functional>
#include <source_location>
#include <string>
#include <string_view>

namespace Engine {

enum class LogKind { Error, Assertion, Warning, Message, Exception };

struct LogEntry {
    LogKind kind = LogKind::Message;
    std::string text;
    std::string origin;  ///< where it was written: function, file and line
};

/// The program's log. Any thread may write; listeners are called on the writing thread, one entry at a time.
namespace Log {

using Origin = std::source_location;
using Listener = std::function<void(const LogEntry&)>;

void Message(std::string_view text, Origin origin = Origin::current());
void Warning(std::string_view text, Origin origin = Origin::current());
void Error(std::string_view text, Origin origin = Origin::current());
void Exception(const std::exception& exception, Origin origin = Origin::current());
/// Also takes what is no std::exception. A cancellation is no failure and leaves no line.
void Exception(std::exception_ptr exception, Origin origin = Origin::current());
/// Runs it and logs what it throws; false when it has thrown.
template <std::invocable Call>
bool Guard(Call&& call, Origin origin = Origin::current()) {
    try {
        call();
        return true;
    } catch (...) {
        Exception(std::current_exception(), origin);
        return false;
    }
}

/// Writes an entry when `condition` does not hold; goes on either way.
void Assert(bool condition, std::string_view text, Origin origin = Origin::current());

/// Returns the listener's number, for `RemoveListener`. A listener may itself write; it is not told of that.
int AddListener(Listener listener);
void RemoveListener(int number);

/// Whether entries also go to the terminal; on by default.
void SetTerminal(bool on);

}  // namespace Log

}  // namespace Engine
