#pragma once

#include "engine/values/NameOf.h"
#include "framework/core/Disposable.h"
#include "framework/core/ReentrantList.h"

#include <memory>
#include <string>
#include <string_view>

namespace Orvex::EventRouting {

class EventHandler;

/// Identifies an event type: equal for equal types only.
using EventType = EventHandler*;

/// Returns the identifier of `Event`, a plain struct with a default for every field and no base class.
template <class Event>
EventType TypeOf();

/// A reference to a published event of any type. Valid only while the event is being published.
class IRoutingEvent {
public:
    template <class Event>
    explicit IRoutingEvent(const Event& event) : type(TypeOf<Event>()), event(&event) {}

    EventType Type() const { return type; }

    /// Returns the event; throws if it is of another type.
    template <class Event>
    const Event& As() const {
        if (type != TypeOf<Event>()) [[unlikely]] {
            ThrowTypeMismatch(TypeOf<Event>());
        }
        return *static_cast<const Event*>(event);
    }

private:
    [[noreturn]] void ThrowTypeMismatch(EventType requested) const;

    EventType type;
    const void* event;
};

/// One entry in an event type's list of subscriptions; the subscriber's handle refers to it.
class EventSubscription : public Core::Disposable::Target {
public:
    explicit EventSubscription(EventType type) : type(type) {}

    virtual void Deliver(IRoutingEvent event) = 0;
    void Dispose() final;

private:
    EventType type;
};

/// The subscriptions of one event type.
class EventHandler {
public:
    constexpr explicit EventHandler(std::string_view declaredName) : declaredName(declaredName) {}

    /// The name used in the log: "Contexts.Game.GameEvents+TurnStartedEvent".
    std::string FullName() const;
    const auto& Subscriptions() const { return subscriptions; }

private:
    friend class EventRouter;

    std::string_view declaredName;
    Core::ReentrantList<std::shared_ptr<EventSubscription>> subscriptions;
};

namespace Detail {
/// The subscriptions of `Event`, in a variable of their own, so that publishing needs no lookup.
template <class Event>
inline constinit EventHandler HandlerOf{Engine::FullNameOf<Event>()};
}  // namespace Detail

template <class Event>
EventType TypeOf() {
    return &Detail::HandlerOf<Event>;
}

}  // namespace Orvex::EventRouting
