#pragma once

#include "engine/values/NameOf.h"
#include "framework/core/Disposable.h"
#include "framework/core/LiveList.h"

#include <memory>
#include <string>
#include <string_view>

namespace Orvex::EventRouting {

class EventHandler;

/// What an event type is known by; equal for equal types only.
using EventType = EventHandler*;

/// The type of `Event`, a plain struct with a default for every field and no base class.
template <class Event>
EventType TypeOf();

/// Any published event: its type and where it stands. Good as long as the event is being published.
class IRoutingEvent {
public:
    template <class Event>
    explicit IRoutingEvent(const Event& event) : type(TypeOf<Event>()), event(&event) {}

    EventType Type() const { return type; }

    /// The event itself; throws when it is of another type.
    template <class Event>
    const Event& As() const {
        if (type != TypeOf<Event>()) [[unlikely]] {
            ThrowOtherType(TypeOf<Event>());
        }
        return *static_cast<const Event*>(event);
    }

private:
    [[noreturn]] void ThrowOtherType(EventType wanted) const;

    EventType type;
    const void* event;
};

/// One place in an event type's list, and what stands behind the subscriber's handle.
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

    /// As the log writes it: "Contexts.Game.GameEvents+TurnStartedEvent".
    std::string FullName() const;
    const auto& Subscriptions() const { return subscriptions; }

private:
    friend class EventRouter;

    std::string_view declaredName;
    Core::LiveList<std::shared_ptr<EventSubscription>> subscriptions;
};

namespace Detail {
/// Every event type has its list in a place of its own, so that publishing needs no search.
template <class Event>
inline constinit EventHandler HandlerOf{Engine::FullNameOf<Event>()};
}  // namespace Detail

template <class Event>
EventType TypeOf() {
    return &Detail::HandlerOf<Event>;
}

}  // namespace Orvex::EventRouting
