/*
 * Collects logged messages in a bounded buffer and tells the main thread about changes. The log
 * calls LogMessageReceived, which cleans the text, stores an immutable entry and posts an update.
 * Readers get lists of shared pointers copied under the mutex, so an entry stays valid after the
 * buffer drops it. The mutex guards the buffer, while limits and counts are atomic and can be read
 * without it.
 */
#include "console/log/LogMessageProvider.h"

#include "engine/frame/DeviceTime.h"
#include "engine/frame/MainThread.h"
#include "engine/values/Characters.h"

#include <algorithm>
#include <array>
#include <atomic>
#include <initializer_list>
#include <limits>
#include <mutex>
#include <utility>
#include <vector>

#include <boost/circular_buffer.hpp>

namespace Orvex::PipkinConsole::LogMessageProvider {
namespace {

using Engine::LogKind;

/// The log calls its listeners under a lock of its own, so nothing in this file may log or block.
struct Capture {
    // The numeric value of a kind is the index, so a new kind needs a larger array.
    std::array<std::atomic<int>, 5> counts{};  // by kind
    std::atomic<LogStripTags> stripTags = ConsoleSettings().stripTags;
    std::atomic<int> consoleCapacity = ConsoleSettings().consoleCapacity;
    std::atomic<bool> isUpdatePosted = false;

    std::mutex mutex;
    boost::circular_buffer<Entry> messages{static_cast<std::size_t>(ConsoleSettings().logCapacity)};
};

Capture& Shared() {
    static auto* capture = new Capture;  // never destroyed: destructors of other statics may still log
    return *capture;
}

/// Raises `MessagesUpdated` at the start of the next frame, once for everything logged until then.
void PostMessagesUpdated() {
    // Only the call that changes the flag from false to true posts; later ones rely on the update
    // that is already waiting.
    if (Shared().isUpdatePosted.exchange(true)) return;
    Engine::MainThread::Post([] {
        // Reset before the handlers run, so that a message logged while they run posts another
        // update instead of being missed.
        Shared().isUpdatePosted = false;
        MessagesUpdated().CallAll();
    });
}

void LogMessageReceived(const Engine::LogEntry& logged) {
    auto& capture = Shared();
    // Built before the mutex is taken, to keep the locked part short.
    auto entry = std::make_shared<const LogMessageData>(LogMessageData{
        .timestamp = Engine::DeviceTime::Now(),
        .message = GetStrippedMessage(Engine::Trim(logged.text), capture.stripTags),
        .stackTrace = std::string(Engine::Trim(logged.origin)),
        .logType = logged.kind,
    });
    {
        const std::lock_guard lock(capture.mutex);
        // A full buffer overwrites its oldest entry. The counts below don't go down then, so they
        // can exceed the number of stored messages.
        capture.messages.push_back(std::move(entry));
        ++capture.counts[static_cast<std::size_t>(logged.kind)];
    }
    PostMessagesUpdated();
}

std::vector<Entry> Latest(std::size_t maxCount) {
    auto& capture = Shared();
    const std::lock_guard lock(capture.mutex);
    // With 10 stored messages and a maximum of 3, the last 3 are returned, still the oldest first.
    const auto count = std::min(capture.messages.size(), maxCount);
    return {capture.messages.end() - static_cast<std::ptrdiff_t>(count), capture.messages.end()};
}

int Count(std::initializer_list<LogKind> kinds) {
    int count = 0;
    for (const auto kind : kinds) count += Shared().counts[static_cast<std::size_t>(kind)];
    return count;
}

}  // namespace

void Install() { [[maybe_unused]] static const int listener = Engine::Log::AddListener(LogMessageReceived); }

void SetLimits(const ConsoleSettings& settings) {
    auto& capture = Shared();
    // Applies to messages logged from now on; stored ones keep their text.
    capture.stripTags = settings.stripTags;
    capture.consoleCapacity = std::max(settings.consoleCapacity, 1);
    const std::lock_guard lock(capture.mutex);
    // Shrinking with `rset_capacity` drops entries from the front, which are the oldest;
    // `set_capacity` would drop the newest. At least one entry is kept, as a buffer without
    // capacity stores nothing.
    capture.messages.rset_capacity(static_cast<std::size_t>(std::max(settings.logCapacity, 1)));
}

std::vector<Entry> Messages() { return Latest(std::numeric_limits<std::size_t>::max()); }
std::vector<Entry> ConsoleMessages() { return Latest(static_cast<std::size_t>(Shared().consoleCapacity)); }

int InfoCount() { return Count({LogKind::Message}); }
int WarningCount() { return Count({LogKind::Warning}); }
int ErrorCount() { return Count({LogKind::Error, LogKind::Assertion, LogKind::Exception}); }

void Clear() {
    auto& capture = Shared();
    {
        const std::lock_guard lock(capture.mutex);
        capture.messages.clear();
        // Reset under the same lock that LogMessageReceived holds, so no message can be stored but
        // not counted, or the reverse.
        for (auto& count : capture.counts) count = 0;
    }
    PostMessagesUpdated();
}

Engine::Signal<>& MessagesUpdated() {
    static Engine::Signal<> signal;
    return signal;
}

// Copies the text between the removed tags. With All, "a<b>c</b>" adds "a" at the first tag and
// "c" at the second, giving "ac"; with Color, it stays as it is.
std::string GetStrippedMessage(std::string_view message, LogStripTags tags) {
    const auto isStripped = [tags](std::string_view tag) {
        if (tags == LogStripTags::Color) return tag.starts_with("<color=") || tag.starts_with("</color");
        return tags == LogStripTags::All;
    };
    std::string stripped;
    std::size_t copiedUpTo = 0;
    for (std::size_t start = 0; (start = message.find('<', start)) != std::string_view::npos;) {
        if (!isStripped(message.substr(start))) {
            ++start;
            continue;
        }
        const auto end = message.find_first_of(">\n", start);
        // Without a further '>' or line break no tag can end, so the rest is copied unchanged.
        if (end == std::string_view::npos) break;
        if (message[end] == '>') {
            stripped += message.substr(copiedUpTo, start - copiedUpTo);
            copiedUpTo = end + 1;
        }
        // After a line break `copiedUpTo` stays behind, so the unfinished tag is kept as text and
        // the search goes on in the next line.
        start = end + 1;
    }
    return stripped += message.substr(copiedUpTo);
}

}  // namespace Orvex::PipkinConsole::LogMessageProvider
