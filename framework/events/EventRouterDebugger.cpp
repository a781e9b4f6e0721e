#include "framework/events/EventRouterDebugger.h"

#include "engine/frame/Time.h"

#include <algorithm>
#include <map>
#include <string>

#define BOOST_STACKTRACE_USE_ADDR2LINE
#include <boost/stacktrace.hpp>
#include <dlfcn.h>

namespace Orvex::EventRouting::Debugger::EventRouterDebugger {
namespace {

using Frame = boost::stacktrace::frame;

struct SourceLocation {
    explicit SourceLocation(const Frame& frame)
        : method(frame.name()), file(frame.source_file()), line(static_cast<int>(frame.source_line())) {}

    std::string method;
    std::string file;
    int line;
};

/// Converts a frame's address in memory to its offset in the executable file, by which symbols are looked up.
Frame ToFileOffset(const Frame& frame) {
    Dl_info file;
    if (!dladdr(frame.address(), &file)) return frame;
    const auto offset = static_cast<const char*>(frame.address()) - static_cast<const char*>(file.dli_fbase);
    return Frame(reinterpret_cast<Frame::native_frame_ptr_t>(offset));
}

/// Caches the symbols of each address: looking them up is by far the slowest part.
const SourceLocation& FindSourceLocation(const Frame& frame) {
    static std::map<const void*, SourceLocation> cache;
    const auto found = cache.find(frame.address());
    return found != cache.end() ? found->second : cache.emplace(frame.address(), ToFileOffset(frame)).first->second;
}

[[gnu::noinline]] DebugInfo GetDebugInfo(EventType eventType, const Core::Disposable& subscription) {
    const boost::stacktrace::stacktrace stack;
    const int outermost = static_cast<int>(stack.size()) - 1;
    const int index = std::clamp(EventRouterDebuggerFrame::FrameIndex(), 0, outermost);
    const auto& caller = FindSourceLocation(stack[static_cast<std::size_t>(index)]);
    return {
        .EventType = eventType,
        .Scene = Engine::Scenes::Active(),
        .CallerMethodName = caller.method,
        .FileName = caller.file,
        .LineNumber = caller.line,
        .RealtimeSinceStartup = static_cast<float>(Engine::Time::RealSinceStart()),
        .FrameCount = Engine::Time::Frame(),
        .Subscription = subscription,
    };
}

}  // namespace

[[gnu::noinline]] void RegisterSubscription(EventType eventType, const Core::Disposable& subscription) {
    Subscriptions.push_back(GetDebugInfo(eventType, subscription));
}

void UnRegisterSubscription(const Core::Disposable& subscription) {
    const auto oldest = std::ranges::find(Subscriptions, subscription, &DebugInfo::Subscription);
    if (oldest != Subscriptions.end()) Subscriptions.erase(oldest);
}

void UnregisterSubscriptions() { Subscriptions.clear(); }

[[gnu::noinline]] void RegisterPublishedEvent(EventType eventType) {
    PublishedEvent.push_back(GetDebugInfo(eventType, {}));
}

}  // namespace Orvex::EventRouting::Debugger::EventRouterDebugger
