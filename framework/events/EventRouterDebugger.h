#pragma once

#include "engine/scene/Scene.h"
#include "framework/core/Disposable.h"
#include "framework/events/EventHandler.h"

#include <string>
#include <vector>

/// A recorder for finding out who subscribes and publishes. Nothing records into it by itself: put its calls where you
/// are looking. Each call reads the call stack, which is slow, above all the first from any place.
namespace Orvex::EventRouting::Debugger {

struct DebugInfo {
    EventRouting::EventType EventType = nullptr;
    Engine::Ref<Engine::Scene> Scene;
    std::string CallerMethodName;  ///< with its class and namespaces
    std::string FileName;          ///< empty when this build doesn't know
    int LineNumber = 0;
    float RealtimeSinceStartup = 0;
    int FrameCount = 0;
    Core::Disposable Subscription;  ///< of a subscription's record only
};

namespace EventRouterDebugger {

inline std::vector<DebugInfo> Subscriptions;
inline std::vector<DebugInfo> PublishedEvent;

void RegisterSubscription(EventType eventType, const Core::Disposable& subscription);
/// Removes the oldest record of it.
void UnRegisterSubscription(const Core::Disposable& subscription);
void UnregisterSubscriptions();
void RegisterPublishedEvent(EventType eventType);

}  // namespace EventRouterDebugger

/// While it is open, records name a caller that is so many frames further out on the stack: 2 for whoever calls a
/// register function, 3 for who called that one. Scopes add up.
class EventRouterDebuggerFrame {
public:
    explicit EventRouterDebuggerFrame(int depth) : depth(depth) { frameIndex += depth; }
    ~EventRouterDebuggerFrame() { frameIndex -= depth; }
    EventRouterDebuggerFrame(const EventRouterDebuggerFrame&) = delete;
    EventRouterDebuggerFrame& operator=(const EventRouterDebuggerFrame&) = delete;

    static int FrameIndex() { return frameIndex; }

private:
    static inline int frameIndex = 0;
    int depth;
};

}  // namespace Orvex::EventRouting::Debugger
