#pragma once

#include "engine/scene/Scene.h"
#include "framework/core/Disposable.h"
#include "framework/events/EventHandler.h"

#include <string>
#include <vector>

/// A debugging aid that records who subscribes to events and who publishes them. Nothing calls it by default: add calls
/// where you need them. Each call captures the call stack, which is slow, especially the first time in any place.
namespace Orvex::EventRouting::Debugger {

struct DebugInfo {
    EventRouting::EventType EventType = nullptr;
    Engine::Ref<Engine::Scene> Scene;
    std::string CallerMethodName;  ///< with its class and namespaces
    std::string FileName;          ///< empty without debug information
    int LineNumber = 0;
    float RealtimeSinceStartup = 0;
    int FrameCount = 0;
    Core::Disposable Subscription;  ///< empty in records of published events
};

namespace EventRouterDebugger {

inline std::vector<DebugInfo> Subscriptions;
inline std::vector<DebugInfo> PublishedEvent;

void RegisterSubscription(EventType eventType, const Core::Disposable& subscription);
/// Removes the oldest record of this subscription.
void UnRegisterSubscription(const Core::Disposable& subscription);
void UnregisterSubscriptions();
void RegisterPublishedEvent(EventType eventType);

}  // namespace EventRouterDebugger

/// While an instance exists, records name the caller `depth` frames further out on the stack: 2 is the function that
/// calls a register function, 3 is that function's caller. The depths of several instances add up.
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
