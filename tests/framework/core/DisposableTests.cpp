#include "engine/objects/Own.h"
#include "engine/objects/Signal.h"
#include "framework/core/CompositeDisposable.h"
#include "framework/core/IDisposable.h"
#include "tests/engine/TestFrame.h"

namespace Orvex::Core {
namespace {

using Strings = std::vector<std::string>;

/// A handle that is a value, like those of sounds: handles with the same number are equal.
struct Numbered {
    int number = 0;
    std::function<void(int)> end;

    void Dispose() { end(number); }
    bool operator==(const Numbered& other) const { return number == other.number; }
};

class Controller : public Engine::Object, public IDisposable {
public:
    explicit Controller(std::vector<int>& disposed) : disposed(disposed) {}
    void Dispose() override { disposed.push_back(100); }

private:
    std::vector<int>& disposed;
};

class Composites : public testing::Test {
protected:
    Numbered AddHandle(int number) {
        return AddTo(Numbered{number, [this](int ended) { OnDisposed(ended); }}, composite);
    }
    void OnDisposed(int number) {
        disposed.push_back(number);
        if (const auto callback = callbacks.find(number); callback != callbacks.end()) callback->second();
    }
    std::vector<int> Dispose() {
        composite.Dispose();
        return std::exchange(disposed, {});
    }

    std::vector<int> disposed;
    std::map<int, std::function<void()>> callbacks;
    CompositeDisposable composite;
};

TEST_F(Composites, DisposeInTheOrderOfAddingAndStayUsable) {
    AddHandle(1);
    const auto two = AddHandle(2);
    AddHandle(2);
    EXPECT_EQ(composite.Count(), 3);
    EXPECT_EQ(Dispose(), (std::vector{1, 2, 2}));
    EXPECT_EQ(Dispose(), std::vector<int>{});

    AddHandle(2);
    AddHandle(2);
    AddHandle(3);
    EXPECT_TRUE(composite.Contains(two));
    EXPECT_TRUE(composite.Remove(two));
    EXPECT_EQ(Dispose(), (std::vector{2, 3}));
    EXPECT_FALSE(composite.Remove(two));

    AddHandle(4);
    composite.Clear();
    EXPECT_EQ(Dispose(), std::vector<int>{});
}

TEST_F(Composites, DisposeEachHandleOnceWhateverTheOthersDo) {
    const Engine::LogCapture log;
    for (int number : {1, 2, 3, 4}) AddHandle(number);
    callbacks[1] = [&] { AddHandle(5); };
    callbacks[2] = [] { throw std::runtime_error("2 fails"); };
    callbacks[3] = [] { throw std::runtime_error("3 fails"); };
    EXPECT_THROW(composite.Dispose(), std::runtime_error);
    EXPECT_EQ(log.Texts(), Strings{"3 fails"});
    EXPECT_EQ(std::exchange(disposed, {}), (std::vector{1, 2, 3, 4}));
    EXPECT_EQ(Dispose(), std::vector{5});
}

TEST_F(Composites, DisposeObjectsAndSubscriptionsWhenDestroyed) {
    auto controller = Engine::Make<Controller>(disposed);
    auto gone = Engine::Make<Controller>(disposed);
    Engine::Signal<> signal;
    {
        CompositeDisposable local;
        AddTo(Engine::Ref(controller), local);
        AddTo(Engine::Ref(gone), local);
        AddTo(signal.Subscribe([] {}), local);
        gone.Reset();
    }
    EXPECT_EQ(disposed, std::vector{100});
    EXPECT_TRUE(signal.IsEmpty());
    controller.Reset();
    Engine::ReleaseGoneObjects();
}

}  // namespace
}  // namespace Orvex::Core
