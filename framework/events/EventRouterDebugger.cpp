#include "framework/events/EventRouterDebugger.h"

#include "engine/frame/Time.h"

#include <algorithm>

#define BOOST_STACKTRACE_USE_ADDR2LINE
#include <boost/stacktrace.hpp>
#include <dlfcn.h>

namespace Orvex::EventRouting::Debugger::EventRouterDebugger {
namespace {

/// The frame as the program's file has it, before it was loaded to wherever it is now.
boost::stacktrace::frame InFile(const boost::stacktrace::frame& frame) {
    Dl_info file;
    if (!dladdr(frame.address(), &file)) return frame;
    const auto offset = static_cast<const char*>(frame.address()) - static_cast<const char*>(file.dli_fbase);
    return boost::stacktrace::frame(reinterpret_cast<boost::stacktrace::frame::native_frame_ptr_t>(offset));
}

[[gnu::noinline]] DebugInfo GetDebugInfo(EventType eventType, const Core::Disposable& subscription) {
    const boost::stacktrace::stacktrace stack;
    const int outermost = static_cast<int>(stack.size()) - 1;
    const int wanted = std::clamp(EventRouterDebuggerFrame::FrameIndex(), 0, outermost);
    const auto caller = InFile(stack[static_cast<std::size_t>(wanted)]);
    return {
        .EventType = eventType,
        .Scene = Engine::Scenes::Active(),
        .CallerMethodName = caller.name(),
        .FileName = caller.source_file(),
        .LineNumber = static_cast<int>(caller.source_line()),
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
