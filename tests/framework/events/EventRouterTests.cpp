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
using Words = std::vector<std::string>;

struct OtherEvent {};

EventRouter& Router() { return *EventRouter::Singleton(); }

/// Subscribers A, B and C, in this order. Each records its name and the event's number, then runs its task.
class Walks : public testing::Test {
protected:
    Walks() {
        for (const char* name : {"A", "B", "C"}) Add(name);
    }
    ~Walks() override {
        for (auto& [name, handle] : handles) handle.Dispose();
        EXPECT_TRUE(Router().Handlers().empty());
    }

    void Add(const std::string& name) {
        handles[name] = Router().Subscribe<TurnStartedEvent>([this, name](const TurnStartedEvent& event) {
            said.push_back(name + std::to_string(event.Number));
            if (const auto task = tasks.find(name); task != tasks.end()) task->second(event);
        });
    }
    Words Publish(int number) {
        Router().Publish(TurnStartedEvent{number});
        return std::exchange(said, {});
    }

    std::map<std::string, Disposable> handles;
    std::map<std::string, std::function<void(const TurnStartedEvent&)>> tasks;
    Words said;
};

TEST_F(Walks, FollowTheLiveListNewestFirst) {
    const auto leaves = [this](const char* names) {
        return [this, names](const TurnStartedEvent&) {
            for (const char* name = names; *name; ++name) handles[{*name}].Dispose();
        };
    };
    struct Case {
        const char* who;
        std::function<void(const TurnStartedEvent&)> what;
        Words now;
        Words next;
    };
    const Case cases[] = {
        {"C", {}, {"C0", "B0", "A0"}, {"C1", "B1", "A1"}},
        {"C", leaves("C"), {"C0", "B0", "A0"}, {"B1", "A1"}},
        {"C", leaves("A"), {"C0", "B0"}, {"C1", "B1"}},
        {"C", leaves("CA"), {"C0", "B0"}, {"B1"}},
        {"B", leaves("C"), {"C0", "B0", "A0"}, {"B1", "A1"}},
        {"B", leaves("CBA"), {"C0", "B0"}, {}},
        {"A", leaves("BC"), {"C0", "B0", "A0"}, {"A1"}},
        {"B", [this](const TurnStartedEvent&) { Add("D"); }, {"C0", "B0", "A0"}, {"D1", "C1", "B1", "A1"}},
        {"C",
         [&, this](const TurnStartedEvent& event) {
             leaves("ABC")(event);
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
             if (event.Number == 2) leaves("BC")(event);  // both events are being published
         },
         {"C0", "C2", "A2", "A0"},
         {"A1"}},
    };
    for (const auto& [who, what, now, next] : cases) {
        SCOPED_TRACE(testing::PrintToString(now) + testing::PrintToString(next));
        for (auto& [name, handle] : handles) handle.Dispose();
        for (const char* name : {"A", "B", "C"}) Add(name);
        tasks = {};
        if (what) tasks[who] = what;
        EXPECT_EQ(Publish(0), now);
        tasks = {};
        EXPECT_EQ(Publish(1), next);
    }
}

TEST_F(Walks, AnExceptionEndsTheWalkAndReachesThePublisherExceptInPublishNoThrow) {
    tasks["B"] = [](const TurnStartedEvent&) { throw std::runtime_error("B fails"); };
    EXPECT_THROW(Publish(0), std::runtime_error);
    EXPECT_EQ(std::exchange(said, {}), (Words{"C0", "B0"}));
    const Engine::LogCapture log;
    Router().PublishNoThrow(TurnStartedEvent{2});
    EXPECT_EQ(std::exchange(said, {}), (Words{"C2", "B2", "A2"}));
    EXPECT_EQ(log.Texts(), Words{"B fails"});
    tasks = {};
    EXPECT_EQ(Publish(1), (Words{"C1", "B1", "A1"}));
}

TEST_F(Walks, ASubscriberMayDestroyTheOwnerOfTheEvent) {
    auto held =
        std::make_unique<TurnStartedEvent>(TurnStartedEvent{7, "a name that is too long to lie in the text itself"});
    Words names;
    tasks["C"] = [&](const TurnStartedEvent&) { held.reset(); };
    tasks["A"] = [&](const TurnStartedEvent& event) { names.push_back(event.Name); };
    Router().Publish(*held);
    EXPECT_EQ(names, Words{"a name that is too long to lie in the text itself"});
}

class Listener : public Engine::Object {
public:
    explicit Listener(Words& said) : said(said) {}

    void SubscribeAll() {
        Router().Subscribe<TurnStartedEvent>(this, &Listener::OnTurnStarted, disposables);
        Router().Subscribe<OtherEvent>(this, &Listener::OnOther, disposables);
        Router().Subscribe<OtherEvent>(
            this, [this] { OnOther(); });  // its handle is dropped: lasts as long as the listener
    }
    void OnTurnStarted(const TurnStartedEvent& event) { said.push_back("turn " + std::to_string(event.Number)); }
    void OnOther() { said.push_back("other"); }

    CompositeDisposable disposables;

private:
    Words& said;
};

TEST(EventRouter, HandlersEndWithTheirOwnerOrComposite) {
    Words said;
    const auto publish = [&] {
        Router().Publish(TurnStartedEvent{1});
        Router().Publish(OtherEvent());
        return std::exchange(said, {});
    };
    auto listener = Engine::Make<Listener>(said);
    listener->SubscribeAll();
    EXPECT_EQ(publish(), (Words{"turn 1", "other", "other"}));
    listener->disposables.Dispose();
    EXPECT_EQ(publish(), Words{"other"});
    listener->SubscribeAll();
    listener.Reset();
    EXPECT_EQ(publish(), Words{});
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
    const auto usual = Trace::MinimumLogLevel();
    Trace::SetMinimumLogLevel(LogLevel::Verbose);
    useRouter();
    Trace::SetMinimumLogLevel(usual);
    const std::string name = "\"Contexts.Game.GameEvents+TurnStartedEvent\"";
    EXPECT_EQ(
        log.Texts(), (Words{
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
