#include "console/log/LogMessageProvider.h"

#include "engine/frame/DeviceTime.h"
#include "engine/frame/MainThread.h"
#include "engine/values/Characters.h"

#include <algorithm>
#include <array>
#include <initializer_list>
#include <limits>
#include <mutex>
#include <utility>

#include <boost/circular_buffer.hpp>

namespace Orvex::PipkinConsole::LogMessageProvider {
namespace {

using Engine::LogKind;

/// Reached from any thread, with the lock held. The log holds its own lock as well while it tells of a message, so
/// nothing in here may log or wait.
struct Capture {
    std::mutex mutex;
    ConsoleSettings settings;
    boost::circular_buffer<Entry> messages{static_cast<std::size_t>(settings.logCapacity)};
    std::array<int, 5> counts{};  // by kind
    bool isNewsPosted = false;
};

Capture& Shared() {
    static auto* capture = new Capture;  // outlives every other static: farewells are logged too
    return *capture;
}

/// The frame that begins next tells everybody once, however much is logged until then.
void PostNews(Capture& capture) {
    if (std::exchange(capture.isNewsPosted, true)) return;
    Engine::MainThread::Post([] {
        {
            auto& shared = Shared();
            const std::lock_guard lock(shared.mutex);
            shared.isNewsPosted = false;
        }
        MessagesUpdated().CallAll();
    });
}

void LogMessageReceived(const Engine::LogEntry& logged) {
    auto& capture = Shared();
    const std::lock_guard lock(capture.mutex);
    capture.messages.push_back(std::make_shared<const LogMessageData>(LogMessageData{
        .timestamp = Engine::DeviceTime::Now(),
        .message = GetStrippedMessage(Engine::Trim(logged.text), capture.settings.stripTags),
        .stackTrace = std::string(Engine::Trim(logged.origin)),
        .logType = logged.kind,
    }));
    ++capture.counts[static_cast<std::size_t>(logged.kind)];
    PostNews(capture);
}

std::vector<Entry> Latest(const Capture& capture, int most) {
    const auto count = std::min(capture.messages.size(), static_cast<std::size_t>(most));
    return {capture.messages.end() - static_cast<std::ptrdiff_t>(count), capture.messages.end()};
}

int Count(std::initializer_list<LogKind> kinds) {
    auto& capture = Shared();
    const std::lock_guard lock(capture.mutex);
    int count = 0;
    for (const auto kind : kinds) count += capture.counts[static_cast<std::size_t>(kind)];
    return count;
}

}  // namespace

void Install() { [[maybe_unused]] static const int listener = Engine::Log::AddListener(LogMessageReceived); }

void SetLimits(const ConsoleSettings& settings) {
    auto& capture = Shared();
    const std::lock_guard lock(capture.mutex);
    capture.settings = settings;
    capture.settings.logCapacity = std::max(settings.logCapacity, 1);
    capture.settings.consoleCapacity = std::max(settings.consoleCapacity, 1);
    capture.messages.rset_capacity(static_cast<std::size_t>(capture.settings.logCapacity));
}

std::vector<Entry> Messages() {
    auto& capture = Shared();
    const std::lock_guard lock(capture.mutex);
    return {capture.messages.begin(), capture.messages.end()};
}
std::vector<Entry> ConsoleMessages() {
    auto& capture = Shared();
    const std::lock_guard lock(capture.mutex);
    return Latest(capture, capture.settings.consoleCapacity);
}

int InfoCount() { return Count({LogKind::Message}); }
int WarningCount() { return Count({LogKind::Warning}); }
int ErrorCount() { return Count({LogKind::Error, LogKind::Assertion, LogKind::Exception}); }

void Clear() {
    auto& capture = Shared();
    const std::lock_guard lock(capture.mutex);
    capture.messages.clear();
    capture.counts = {};
    PostNews(capture);
}

Engine::Signal<>& MessagesUpdated() {
    static Engine::Signal<> signal;
    return signal;
}

std::string GetStrippedMessage(std::string_view message, LogStripTags tags) {
    const auto isStripped = [tags](std::string_view mark) {
        if (tags == LogStripTags::Color) return mark.starts_with("<color=") || mark.starts_with("</color");
        return tags == LogStripTags::All;
    };
    std::string stripped;
    std::size_t done = 0;
    for (std::size_t at = 0; (at = message.find('<', at)) != std::string_view::npos;) {
        if (!isStripped(message.substr(at))) {
            ++at;
            continue;
        }
        const auto end = message.find_first_of(">\n", at);
        if (end == std::string_view::npos) break;
        if (message[end] == '>') {
            stripped += message.substr(done, at - done);
            done = end + 1;
        }
        at = end + 1;
    }
    return stripped += message.substr(done);
}

}  // namespace Orvex::PipkinConsole::LogMessageProvider
