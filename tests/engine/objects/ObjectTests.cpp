/*
 * Covers the lifetime rules of owned objects, the references to them, and signals. An object is
 * gone as soon as its owner lets go, and references then read as null, but its memory is freed
 * only when a frame ends. The test class writes both moments into a list kept by the test, which
 * makes their order visible. That list must outlive the objects, so tests run a frame before it
 * goes out of scope.
 */
#include "engine/objects/Finally.h"
#include "engine/objects/Own.h"
#include "engine/objects/Signal.h"
#include "tests/engine/TestFrame.h"

namespace Engine {
namespace {

// Has no tie to Object, so that references through a plain interface can be tested too.
struct Talker {
    virtual ~Talker() = default;
    virtual int Say() = 0;
};

class Person : public Object, public Talker {
public:
    explicit Person(std::vector<std::string>& events, std::string name = "person")
        : events(events), name(std::move(name)) {}
    ~Person() override { events.push_back("freed " + name); }

    int Say() override { return 7; }

    /// Destroys this object from its own function.
    std::string Leave(Own<Person>& owner) {
        // The object is gone after this line, yet its name can still be read below, since the
        // memory lasts until the end of the frame.
        owner.Reset();
        return name + (Exists() ? " stays" : " left");
    }

    Own<Person> child;

protected:
    void OnGone() override {
        events.push_back("gone " + name);
        // Letting go of the child here passes the end down at once: "gone b" directly follows
        // "gone a", before either is freed.
        child.Reset();
    }

private:
    std::vector<std::string>& events;
    std::string name;
};

class Broken : public Object {
public:
    Broken() { throw std::runtime_error("no"); }
};

TEST(Objects, AreGoneAtOnceAndFreedAtTheEndOfTheFrame) {
    std::vector<std::string> events;
    auto person = Make<Person>(events, "a");
    person->child = Make<Person>(events, "b");
    const Ref<Person> ref = person;
    const Ref<Talker> talker = ref;
    const Ref<Person> inner = person->child;
    EXPECT_EQ(talker->Say(), 7);

    EXPECT_EQ(person->Leave(person), "a left");
    EXPECT_FALSE(ref);
    EXPECT_FALSE(talker);
    EXPECT_FALSE(inner);
    EXPECT_EQ(events, (std::vector<std::string>{"gone a", "gone b"}));
    try {
        // Using a gone reference throws instead of touching the object, and the message names the
        // type of the reference.
        talker->Say();
        FAIL();
    } catch (const GoneError& error) {
        EXPECT_THAT(error.what(), testing::HasSubstr("Talker"));
    }

    RunFrame();
    // Two "gone" and two "freed"; the order in which the two are freed is left open.
    EXPECT_EQ(events.size(), 4u);
}

TEST(Objects, ReferencesToGoneObjectsNeverEqualThoseToNewOnes) {
    std::vector<std::string> events;
    auto first = Make<Person>(events);
    const Ref<Person> old = first;
    std::map<Ref<Person>, int> byPerson{{old, 1}};
    std::unordered_map<Ref<Talker>, int> byTalker{{old, 2}};
    first = Make<Person>(events);
    for (int i = 0; i < 10; ++i) {
        auto other = Make<Person>(events);
        EXPECT_NE(Ref<Person>(other), old);
        EXPECT_FALSE(byPerson.contains(other));
    }
    // A gone reference equals nullptr but still works as a key, with its order and hash unchanged,
    // also after conversion to the interface.
    EXPECT_EQ(byPerson.at(old), 1);
    EXPECT_EQ(byTalker.at(old), 2);
    EXPECT_TRUE(old == nullptr);
    EXPECT_TRUE(Ref<Person>() == nullptr);
    EXPECT_TRUE(std::is_trivially_copyable_v<Ref<Person>>);
    EXPECT_TRUE(Ref<Talker>(first).As<Person>() == Ref<Person>(first));
    first.Reset();
    RunFrame();
}

TEST(Objects, CannotBePlainVariablesAndMayThrowInTheirConstructors) {
    std::vector<std::string> events;
    // Objects have to come from Make; a plain variable throws while it is being constructed.
    EXPECT_THROW(Person person(events), std::logic_error);
    EXPECT_THROW(Make<Broken>(), std::runtime_error);
}

TEST(Finally, LogsWhatItThrows) {
    const LogCapture log;
    {
        // An exception that left a destructor would end the program, so it is caught and logged
        // there.
        const Finally end([] { throw std::runtime_error("too late"); });
    }
    EXPECT_EQ(log.Texts(), std::vector<std::string>{"too late"});
}

TEST(Signal, CallsWhoeverWasSubscribedAtTheStartOldestFirst) {
    std::vector<std::string> events;
    std::vector<std::string> calls;
    auto owner = Make<Person>(events);
    Signal<int> signal;
    Subscription second;
    // During the first call this handler cancels the second, adds another and frees an owner. Who
    // is called is settled at the start, so "second" still runs and "late" waits for the next
    // call, but "owned" is skipped because its owner is gone.
    signal.Subscribe([&](int) {
        calls.push_back("first");
        second.Dispose();
        signal.Subscribe([&](int) { calls.push_back("late"); });
        owner.Reset();
    });
    second = signal.Subscribe([&](int) { calls.push_back("second"); });
    signal.Subscribe(owner, [&](int) { calls.push_back("owned"); });
    {
        // Dropping the handle does not unsubscribe; only Dispose does.
        const auto dropped = signal.Subscribe([&](int value) { calls.push_back(std::to_string(value)); });
    }

    signal(5);
    EXPECT_EQ(calls, (std::vector<std::string>{"first", "second", "5"}));
    calls.clear();
    second.Dispose();
    signal(6);
    EXPECT_EQ(calls, (std::vector<std::string>{"first", "6", "late"}));
    RunFrame();
}

TEST(Signal, MayBeDestroyedInItsOwnCall) {
    auto signal = std::make_unique<Signal<>>();
    int calls = 0;
    // The first handler destroys the signal in the middle of its call. The second must still run,
    // and disposing of the handle afterwards must do no harm.
    auto handle = signal->Subscribe([&] { signal.reset(); });
    signal->Subscribe([&] { ++calls; });
    (*signal)();
    EXPECT_EQ(calls, 1);
    handle.Dispose();
}

}  // namespace
}  // namespace Engine
