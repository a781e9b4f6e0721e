#include "engine/frame/Log.h"

#include "engine/tasks/Cancelled.h"

#include <cstdio>
#include <memory>
#include <mutex>
#include <utility>
#include <vector>

namespace Engine::Log {
namespace {

struct State {
    std::recursive_mutex mutex;
    std::vector<std::pair<int, std::shared_ptr<Listener>>> listeners;
    int lastId = 0;
    bool terminal = true;
    bool isNotifying = false;
};

State& Shared() {
    static State* state = new State;  // never destroyed: destructors of other statics may still log
    return *state;
}

std::string OriginText(const Origin& origin) {
    std::string_view file = origin.file_name();
    if (const auto slash = file.rfind('/'); slash != std::string_view::npos) file.remove_prefix(slash + 1);
    const std::string_view function = origin.function_name();
    const auto line = std::to_string(origin.line());
    std::string text;
    text.reserve(function.size() + file.size() + line.size() + 4);
    return text.append(function).append(" (").append(file).append(":").append(line).append(")");
}

void Write(LogKind kind, std::string_view text, const Origin& origin) {
    const LogEntry entry{kind, std::string(text), OriginText(origin)};
    auto& state = Shared();
    const std::lock_guard lock(state.mutex);
    if (state.terminal) {
        constexpr const char* Names[] = {"error", "assertion", "warning", "message", "exception"};
        auto* stream = kind == LogKind::Message ? stdout : stderr;
        std::fprintf(stream, "[%s] %s\n", Names[static_cast<int>(kind)], entry.text.c_str());
    }
    if (std::exchange(state.isNotifying, true)) return;
    const auto listeners = state.listeners;
    for (const auto& [id, listener] : listeners) {
        try {
            (*listener)(entry);
        } catch (...) {
            if (state.terminal) std::fputs("[exception] A log listener failed\n", stderr);
        }
    }
    state.isNotifying = false;
}

}  // namespace

void Message(std::string_view text, Origin origin) { Write(LogKind::Message, text, origin); }
void Warning(std::string_view text, Origin origin) { Write(LogKind::Warning, text, origin); }
void Error(std::string_view text, Origin origin) { Write(LogKind::Error, text, origin); }

void Exception(const std::exception& exception, Origin origin) { Write(LogKind::Exception, exception.what(), origin); }

void Exception(std::exception_ptr exception, Origin origin) {
    try {
        std::rethrow_exception(std::move(exception));
    } catch (const Cancelled&) {
    } catch (const std::exception& known) {
        Exception(known, origin);
    } catch (...) {
        Write(LogKind::Exception, "Something was thrown that is no exception", origin);
    }
}

void Assert(bool condition, std::string_view text, Origin origin) {
    if (!condition) Write(LogKind::Assertion, text, origin);
}

int AddListener(Listener listener) {
    auto& state = Shared();
    const std::lock_guard lock(state.mutex);
    state.listeners.emplace_back(++state.lastId, std::make_shared<Listener>(std::move(listener)));
    return state.lastId;
}

void RemoveListener(int id) {
    auto& state = Shared();
    const std::lock_guard lock(state.mutex);
    std::erase_if(state.listeners, [&](const auto& entry) { return entry.first == id; });
}

void SetTerminalOutput(bool on) {
    auto& state = Shared();
    const std::lock_guard lock(state.mutex);
    state.terminal = on;
}

}  // namespace Engine::Log
