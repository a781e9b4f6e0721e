#include "framework/events/EventRouter.h"
#include "tests/engine/TestFrame.h"

namespace Contexts::Game::GameEvents {
struct TurnStartedEvent {
    int Number = 0;
    std::string Name;
};
}  // namespace Contexts::Game::GameEvents

namespace Orvex::EventRouting {
namespace {

using Contexts::Game::GameEvents::TurnStartedEvent;
using Core::CompositeDisposable;
using Core::Disposable;
using Strings = std::vector<std::string>;

struct OtherEvent {};

EventRouter& Router() { return *EventRouter::Singleton(); }

/// Subscribers A, B and C, in this order. Each records its name and the event's number, then runs its action.
class PublishedEvents : public testing::Test {
protected:
    PublishedEvents() {
        for (const char* name : {"A", "B", "C"}) Add(name);
    }
    ~PublishedEvents() override {
        for (auto& [name, handle] : handles) handle.Dispose();
        EXPECT_TRUE(Router().Handlers().empty());
    }

    void Add(const std::string& name) {
        handles[name] = Router().Subscribe<TurnStartedEvent>([this, name](const TurnStartedEvent& event) {
            calls.push_back(name + std::to_string(event.Number));
            if (const auto action = actions.find(name); action != actions.end()) action->second(event);
        });
    }
    Strings Publish(int number) {
        Router().Publish(TurnStartedEvent{number});
        return std::exchange(calls, {});
    }

    std::map<std::string, Disposable> handles;
    std::map<std::string, std::function<void(const TurnStartedEvent&)>> actions;
    Strings calls;
};

TEST_F(PublishedEvents, ReachTheCurrentSubscribersNewestFirst) {
    const auto unsubscribe = [this](const char* names) {
        return [this, names](const TurnStartedEvent&) {
            for (const char* name = names; *name; ++name) handles[{*name}].Dispose();
        };
    };
    struct Case {
        const char* subscriber;
        std::function<void(const TurnStartedEvent&)> action;
        Strings expected;
        Strings expectedNext;
    };
    const Case cases[] = {
        {"C", {}, {"C0", "B0", "A0"}, {"C1", "B1", "A1"}},
        {"C", unsubscribe("C"), {"C0", "B0", "A0"}, {"B1", "A1"}},
        {"C", unsubscribe("A"), {"C0", "B0"}, {"C1", "B1"}},
        {"C", unsubscribe("CA"), {"C0", "B0"}, {"B1"}},
        {"B", unsubscribe("C"), {"C0", "B0", "A0"}, {"B1", "A1"}},
        {"B", unsubscribe("CBA"), {"C0", "B0"}, {}},
        {"A", unsubscribe("BC"), {"C0", "B0", "A0"}, {"A1"}},
        {"B", [this](const TurnStartedEvent&) { Add("D"); }, {"C0", "B0", "A0"}, {"D1", "C1", "B1", "A1"}},
        {"C",
         [&, this](const TurnStartedEvent& event) {
             unsubscribe("ABC")(event);
             Add("D");  // the event's list of subscribers is gone: this begins a new one
         },
         {"C0"},
         {"D1"}},
        {"C",
         [](const TurnStartedEvent& event) {
             if (event.Number == 0) Router().Publish(TurnStartedEvent{2});
         },
         {"C0", "C2", "B2", "A2", "B0", "A0"},
         {"C1", "B1", "A1"}},
        {"C",
         [&](const TurnStartedEvent& event) {
             if (event.Number == 0) Router().Publish(TurnStartedEvent{2});
             if (event.Number == 2) unsubscribe("BC")(event);  // both events are being published
         },
         {"C0", "C2", "A2", "A0"},
         {"A1"}},
    };
    for (const auto& [subscriber, action, expected, expectedNext] : cases) {
        SCOPED_TRACE(testing::PrintToString(expected) + testing::PrintToString(expectedNext));
        for (auto& [name, handle] : handles) handle.Dispose();
        for (const char* name : {"A", "B", "C"}) Add(name);
        actions = {};
        if (action) actions[subscriber] = action;
        EXPECT_EQ(Publish(0), expected);
        actions = {};
        EXPECT_EQ(Publish(1), expectedNext);
    }
}

TEST_F(PublishedEvents, AnExceptionStopsTheEventAndReachesThePublisherExceptInPublishNoThrow) {
    actions["B"] = [](const TurnStartedEvent&) { throw std::runtime_error("B fails"); };
    EXPECT_THROW(Publish(0), std::runtime_error);
    EXPECT_EQ(std::exchange(calls, {}), (Strings{"C0", "B0"}));
    const Engine::LogCapture log;
    Router().PublishNoThrow(TurnStartedEvent{2});
    EXPECT_EQ(std::exchange(calls, {}), (Strings{"C2", "B2", "A2"}));
    EXPECT_EQ(log.Texts(), Strings{"B fails"});
    actions = {};
    EXPECT_EQ(Publish(1), (Strings{"C1", "B1", "A1"}));
}

TEST_F(PublishedEvents, ASubscriberMayDestroyTheOwnerOfTheEvent) {
    auto ownedEvent =
        std::make_unique<TurnStartedEvent>(TurnStartedEvent{7, "a name that is too long to lie in the text itself"});
    Strings names;
    actions["C"] = [&](const TurnStartedEvent&) { ownedEvent.reset(); };
    actions["A"] = [&](const TurnStartedEvent& event) { names.push_back(event.Name); };
    Router().Publish(*ownedEvent);
    EXPECT_EQ(names, Strings{"a name that is too long to lie in the text itself"});
}

class Listener : public Engine::Object {
public:
    explicit Listener(Strings& calls) : calls(calls) {}

    void SubscribeAll() {
        Router().Subscribe<TurnStartedEvent>(this, &Listener::OnTurnStarted, disposables);
        Router().Subscribe<OtherEvent>(this, &Listener::OnOther, disposables);
        Router().Subscribe<OtherEvent>(
            this, [this] { OnOther(); });  // its handle is dropped: lasts as long as the listener
    }
    void OnTurnStarted(const TurnStartedEvent& event) { calls.push_back("turn " + std::to_string(event.Number)); }
    void OnOther() { calls.push_back("other"); }

    CompositeDisposable disposables;

private:
    Strings& calls;
};

TEST(EventRouter, HandlersEndWithTheirOwnerOrComposite) {
    Strings calls;
    const auto publish = [&] {
        Router().Publish(TurnStartedEvent{1});
        Router().Publish(OtherEvent());
        return std::exchange(calls, {});
    };
    auto listener = Engine::Make<Listener>(calls);
    listener->SubscribeAll();
    EXPECT_EQ(publish(), (Strings{"turn 1", "other", "other"}));
    listener->disposables.Dispose();
    EXPECT_EQ(publish(), Strings{"other"});
    listener->SubscribeAll();
    listener.Reset();
    EXPECT_EQ(publish(), Strings{});
    EXPECT_TRUE(Router().Handlers().empty());
    Engine::ReleaseGoneObjects();
}

TEST(EventRouter, RoutesUntypedEventsAndChecksTheirType) {
    int numbers = 0;
    CompositeDisposable disposables;
    Subscribe(
        Router(), TypeOf<TurnStartedEvent>(),
        [&](IRoutingEvent event) { numbers += event.As<TurnStartedEvent>().Number; }, disposables);
    Router().Publish(TurnStartedEvent{3});
    const TurnStartedEvent event{4};
    Router().Publish(TypeOf<TurnStartedEvent>(), IRoutingEvent(event));
    EXPECT_EQ(numbers, 7);
    const OtherEvent other;
    EXPECT_THROW(Router().Publish(TypeOf<TurnStartedEvent>(), IRoutingEvent(other)), ArgumentException);
}

TEST(EventRouter, LogsItsActionsOnlyAtTheVerboseLevel) {
    using namespace Core::Logging;
    const Engine::LogCapture log;
    const auto useRouter = [] {
        auto first = Router().Subscribe<TurnStartedEvent>([] {});
        Router().Publish(TurnStartedEvent());
        auto second = Router().Subscribe<TurnStartedEvent>([] {});
        Router().Publish(TurnStartedEvent());
        first.Dispose();
        first.Dispose();
        second.Dispose();
        Router().Publish(TurnStartedEvent());
    };
    useRouter();
    EXPECT_TRUE(log.entries.empty());
    const auto initialLevel = Trace::MinimumLogLevel();
    Trace::SetMinimumLogLevel(LogLevel::Verbose);
    useRouter();
    Trace::SetMinimumLogLevel(initialLevel);
    const std::string name = "\"Contexts.Game.GameEvents+TurnStartedEvent\"";
    EXPECT_EQ(
        log.Texts(), (Strings{
                         "EventRouter: Subscribed to " + name + ".",
                         "EventRouter: Publish " + name + " with 1 subscription.",
                         "EventRouter: Subscribed to " + name + ".",
                         "EventRouter: Publish " + name + " with 2 subscriptions.",
                         "EventRouter: Unsubscribed from " + name + ".",
                         "EventRouter: Unsubscribed from " + name + ".",
                         "EventRouter: Unsubscribed from " + name + ".",
                         "EventRouter: Publish " + name + " without subscriptions.",
                     }));
}

}  // namespace
}  // namespace Orvex::EventRouting
