#pragma once

#include "engine/frame/Log.h"
#include "framework/core/CompositeDisposable.h"
#include "framework/core/SingletonInstance.h"
#include "framework/core/Trace.h"
#include "framework/events/EventHandler.h"

#include <concepts>
#include <functional>
#include <memory>
#include <span>
#include <utility>
#include <vector>

namespace Orvex::EventRouting {

namespace Detail {
/// A subscriber's callback: a function, or a member function of `Owner`, that takes the event or nothing.
template <class Handler, class Event, class Owner>
concept Handles = std::invocable<Handler&, const Event&> || std::invocable<Handler&> ||
                  std::invocable<Handler&, Owner&, const Event&> || std::invocable<Handler&, Owner&>;

struct NoOwner {};
template <class Event, class Owner, class Handler>
class Subscription;
}  // namespace Detail

/// The event bus between the parts of the game. `Publish` calls everything that has subscribed to exactly the event's
/// type, **the newest subscriber first**, before it returns.
///
/// Handlers may publish, subscribe and unsubscribe. An exception from a handler reaches the publisher, and the
/// remaining handlers aren't called. A subscription ends when its handle is disposed, **not** when the handle is
/// destroyed; a `CompositeDisposable` disposes all handles added to it.
class EventRouter : public Core::SingletonOf<EventRouter> {
public:
    /// Handlers share one copy of the event, since they may destroy what the publisher passed. Nothing is copied if
    /// there are no subscribers.
    template <class Event>
    void Publish(const Event& event) {
        ForEach(event, [](const auto& subscription, IRoutingEvent routed) { subscription->Deliver(routed); });
    }
    void Publish(EventType eventType, IRoutingEvent event);
    /// For publishers that must go on whatever happens: an exception from a handler is logged, and the remaining
    /// handlers are called.
    template <class Event>
    void PublishNoThrow(const Event& event, Engine::Log::Origin origin = Engine::Log::Origin::current()) {
        ForEach(event, [origin](const auto& subscription, IRoutingEvent routed) {
            Engine::Log::Guard([&] { subscription->Deliver(routed); }, origin);
        });
    }

    template <class Event, Detail::Handles<Event, Detail::NoOwner> Handler>
    Core::Disposable Subscribe(Handler action) {
        return Add<Event>(Detail::NoOwner(), std::move(action));
    }
    /// The usual form: `Subscribe<StartBattle>(this, &Lobby::OnStartBattle, disposables)`, or the same with a lambda.
    /// The handler is no longer called once `owner` is gone.
    template <class Event, std::derived_from<Engine::Object> Owner, Detail::Handles<Event, Owner> Handler>
    Core::Disposable Subscribe(Owner* owner, Handler action) {
        return Add<Event>(Engine::Ref<Owner>(owner), std::move(action));
    }
    template <class Event, std::derived_from<Engine::Object> Owner, Detail::Handles<Event, Owner> Handler>
    Core::Disposable Subscribe(Owner* owner, Handler action, Core::CompositeDisposable& disposables) {
        return Core::AddTo(Subscribe<Event>(owner, std::move(action)), disposables);
    }
    Core::Disposable Subscribe(EventType eventType, std::function<void(IRoutingEvent)> action);

    /// The event types that have subscriptions.
    std::span<const EventType> Handlers() const { return handlers; }

private:
    friend class Core::SingletonInstance<EventRouter>;
    friend class EventSubscription;

    EventRouter() = default;
    ~EventRouter();

    template <class Event, class Visitor>
    void ForEach(const Event& event, Visitor visit) {
        EventHandler& handler = *TypeOf<Event>();
        LogPublish(handler);
        if (handler.subscriptions.IsEmpty()) return;
        const Event copy = event;
        handler.subscriptions.ForEach([&](const auto& subscription) { visit(subscription, IRoutingEvent(copy)); });
    }
    template <class Event, class Owner, class Handler>
    Core::Disposable Add(Owner owner, Handler action) {
        return Add(
            TypeOf<Event>(),
            std::make_shared<Detail::Subscription<Event, Owner, Handler>>(std::move(owner), std::move(action)));
    }
    Core::Disposable Add(EventType eventType, std::shared_ptr<EventSubscription> subscription);
    void Unsubscribe(EventType eventType, const EventSubscription& subscription);

    static void LogPublish(const EventHandler& handler) {
        if (Core::Logging::Trace::IsLevelEnabled(Core::Logging::LogLevel::Verbose)) [[unlikely]] {
            WritePublish(handler);
        }
    }
    static void WritePublish(const EventHandler& handler);

    std::vector<EventType> handlers;
};

inline namespace EventRouterExtensions {

template <class Event, class Handler>
Core::Disposable Subscribe(EventRouter& router, Handler action, Core::CompositeDisposable& disposables) {
    return Core::AddTo(router.Subscribe<Event>(std::move(action)), disposables);
}

inline Core::Disposable Subscribe(
    EventRouter& router, EventType eventType, std::function<void(IRoutingEvent)> action,
    Core::CompositeDisposable& disposables) {
    return Core::AddTo(router.Subscribe(eventType, std::move(action)), disposables);
}

}  // namespace EventRouterExtensions

namespace Detail {

template <class Event, class Owner, class Handler>
class Subscription final : public EventSubscription {
public:
    Subscription(Owner owner, Handler action)
        : EventSubscription(TypeOf<Event>()), owner(std::move(owner)), action(std::move(action)) {}

    void Deliver(IRoutingEvent routed) override {
        const Event& event = routed.As<Event>();
        if constexpr (std::same_as<Owner, NoOwner>) {
            Call(event);
        } else if (owner) {
            Call(event);
        } else {
            Dispose();
        }
    }

private:
    void Call(const Event& event) {
        if constexpr (std::invocable<Handler&, const Event&>) {
            action(event);
        } else if constexpr (std::invocable<Handler&>) {
            action();
        } else if constexpr (std::invocable<Handler&, decltype(*owner), const Event&>) {
            std::invoke(action, *owner, event);
        } else {
            std::invoke(action, *owner);
        }
    }

    [[no_unique_address]] Owner owner;
    Handler action;
};

}  // namespace Detail

}  // namespace Orvex::EventRouting
