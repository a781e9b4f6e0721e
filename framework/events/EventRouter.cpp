#include "framework/events/EventRouter.h"

#include "engine/values/Format.h"

namespace Orvex::EventRouting {
namespace {

using Core::Logging::LogLevel;
namespace Trace = Core::Logging::Trace;

/// Formats the message only if it will be logged.
void LogVerbose(std::string_view pattern, const EventHandler& handler) {
    if (Trace::IsLevelEnabled(LogLevel::Verbose))
        Trace::Verbose<EventRouter>(Engine::Format(pattern, handler.FullName()));
}

class UntypedSubscription final : public EventSubscription {
public:
    UntypedSubscription(EventType type, std::function<void(IRoutingEvent)> action)
        : EventSubscription(type), action(std::move(action)) {}
    void Deliver(IRoutingEvent event) override { action(event); }

private:
    std::function<void(IRoutingEvent)> action;
};

}  // namespace

void IRoutingEvent::ThrowTypeMismatch(EventType requested) const {
    throw ArgumentException("A " + type->FullName() + " was routed as a " + requested->FullName());
}

std::string EventHandler::FullName() const {
    std::string name;
    for (auto rest = declaredName;;) {
        const auto end = rest.find("::");
        const auto part = rest.substr(0, end);
        name += part;
        if (end == std::string_view::npos) return name;
        name += part.ends_with("Events") ? '+' : '.';  // such a namespace holds the events of one part of the game
        rest.remove_prefix(end + 2);
    }
}

void EventSubscription::Dispose() { EventRouter::Singleton()->Unsubscribe(type, *this); }

EventRouter::~EventRouter() {
    for (auto* handler : handlers) handler->subscriptions.Clear();
}

void EventRouter::Publish(EventType eventType, IRoutingEvent event) {
    LogPublish(*eventType);
    eventType->subscriptions.ForEach([event](const auto& subscription) { subscription->Deliver(event); });
}

Core::Disposable EventRouter::Subscribe(EventType eventType, std::function<void(IRoutingEvent)> action) {
    return Add(eventType, std::make_shared<UntypedSubscription>(eventType, std::move(action)));
}

Core::Disposable EventRouter::Add(EventType eventType, std::shared_ptr<EventSubscription> subscription) {
    LogVerbose("Subscribed to \"{0}\".", *eventType);
    if (eventType->subscriptions.IsEmpty()) handlers.push_back(eventType);
    eventType->subscriptions.Add(subscription);
    return Core::Disposable(std::move(subscription));
}

void EventRouter::Unsubscribe(EventType eventType, const EventSubscription& subscription) {
    LogVerbose("Unsubscribed from \"{0}\".", *eventType);
    const bool removed =
        eventType->subscriptions.RemoveFirst([&](const auto& other) { return other.get() == &subscription; });
    if (removed && eventType->subscriptions.IsEmpty()) std::erase(handlers, eventType);
}

void EventRouter::WritePublish(const EventHandler& handler) {
    const int count = handler.subscriptions.Count();
    if (count == 0) return LogVerbose("Publish \"{0}\" without subscriptions.", handler);
    Trace::Verbose<EventRouter>(
        Engine::Format("Publish \"{0}\" with {1} subscription{2}.", handler.FullName(), count, count > 1 ? "s" : ""));
}

}  // namespace Orvex::EventRouting
