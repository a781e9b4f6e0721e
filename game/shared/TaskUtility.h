#pragma once

#include "engine/objects/Finally.h"
#include "engine/tasks/Waits.h"
#include "framework/events/EventRouter.h"

#include <functional>
#include <utility>

namespace TaskUtility {

// Both check the condition at once, then once per frame.
inline Engine::Task<> WaitUntil(std::function<bool()> condition) { return Engine::Until(std::move(condition)); }
inline Engine::Task<> WaitWhile(std::function<bool()> condition) { return Engine::Until(std::not_fn(condition)); }

/// Waits in real time, for the duration divided by the current time scale. -1 waits for ever.
Engine::Task<> DelayWithTimeScale(int milliseconds);

/// Waits for the next event of this type that the predicate accepts, and continues after the publisher's call.
template <class Event>
Engine::Task<> WaitForMessage(std::function<bool(const Event&)> predicate = {}) {
    bool received = false;
    Orvex::Core::Disposable subscription;
    const Engine::Finally end([&] { subscription.Dispose(); });
    subscription = Orvex::EventRouting::EventRouter::Singleton()->Subscribe<Event>([&](const Event& event) {
        if (predicate && !predicate(event)) return;
        received = true;
        subscription.Dispose();
    });
    co_await WaitUntil([&] { return received; });
}

}  // namespace TaskUtility
