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
    std::string origin;  ///< function, file and line that wrote the entry
};

/// The program's log. Any thread may write; listeners are called on the writing thread, one entry at a time.
namespace Log {

using Origin = std::source_location;
using Listener = std::function<void(const LogEntry&)>;

void Message(std::string_view text, Origin origin = Origin::current());
void Warning(std::string_view text, Origin origin = Origin::current());
void Error(std::string_view text, Origin origin = Origin::current());
void Exception(const std::exception& exception, Origin origin = Origin::current());
/// Also logs what isn't derived from `std::exception`. Ignores `Cancelled`: a cancellation is no failure.
void Exception(std::exception_ptr exception, Origin origin = Origin::current());
/// Runs `call` and logs any exception. Returns false if there was one.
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

/// Writes an entry if `condition` is false. The program continues either way.
void Assert(bool condition, std::string_view text, Origin origin = Origin::current());

/// Returns the listener's id, for `RemoveListener`. Entries written by a listener aren't passed to any listener.
int AddListener(Listener listener);
void RemoveListener(int id);

/// Whether entries also go to the terminal; on by default.
void SetTerminalOutput(bool on);

}  // namespace Log

}  // namespace Engine
