#include "engine/frame/Program.h"
#include "engine/tasks/Waits.h"
#include "framework/core/IDisposable.h"
#include "game/app/ControllersLocator.h"
#include "tests/engine/TestFrame.h"

#include <stdexcept>
#include <string>
#include <vector>

#include <gmock/gmock.h>
#include <gtest/gtest.h>

namespace Controllers {
namespace {

using testing::ElementsAre;

std::vector<std::string> calls;

class IBattleController {
public:
    virtual ~IBattleController() = default;
};

template <char Name>
class Controller final : public Engine::Object,
                         public IController,
                         public IStartableController,
                         public IUpdatableController,
                         public IApplicationFocusController,
                         public IBattleController,
                         public Orvex::IDisposable {
public:
    Engine::Task<> InitializeAsync() override {
        Record("initialised");
        co_await Engine::NextFrame();
    }
    void Start() override { Record("started"); }
    void Update() override { Record(""); }
    void OnApplicationFocus(bool value) override { Record(value ? "focused" : "left"); }
    void Dispose() override { Record("disposed"); }

private:
    static void Record(const char* what) { calls.push_back(std::string(1, Name) + what); }
};
using A = Controller<'A'>;
using B = Controller<'B'>;
using C = Controller<'C'>;

class ControllersTest : public testing::Test {
protected:
    ControllersTest() {
        while (locator.TryGet<IController>())
            locator.Unregister<IController>();  // removes the kernel's own controllers
    }
    ~ControllersTest() override { calls.clear(); }

    std::vector<std::string> UpdateOrder() {
        calls.clear();
        locator.Update();
        return calls;
    }
    template <class... T>
    void Register() {
        (locator.Register<T>().Forget(), ...);
    }

    Engine::LogCapture log;
    Engine::Program program{{.window = false}};
    ControllersLocator& locator = *ControllersLocator::Singleton();
};

TEST_F(ControllersTest, AllAreCalledInTheOrderOfRegistration) {
    Register<A, B>();
    EXPECT_THAT(calls, ElementsAre("Ainitialised", "Binitialised"));
    calls.clear();
    const auto task = locator.InitializeAsync();
    EXPECT_FALSE(locator.IsInitialized());
    program.Frame(0.02);
    EXPECT_TRUE(locator.IsInitialized());
    locator.Start();
    locator.OnApplicationFocus(false);
    locator.Dispose();
    EXPECT_THAT(
        calls, ElementsAre(
                   "Ainitialised", "Binitialised", "Astarted", "Bstarted", "Aleft", "Bleft", "Adisposed", "Bdisposed"));
    EXPECT_TRUE(locator.TryGet<A>());
}

TEST_F(ControllersTest, TheLastFreedSlotIsReusedFirst) {
    Register<A, B, C>();
    locator.Unregister<B>();
    locator.Unregister<C>();
    EXPECT_THAT(calls, testing::Contains("Bdisposed"));
    Register<B, C>();
    EXPECT_THAT(UpdateOrder(), ElementsAre("A", "C", "B"));
    locator.Unregister<B>();
    locator.Unregister<C>();
    Register<B, C>();
    EXPECT_THAT(UpdateOrder(), ElementsAre("A", "B", "C"));

    locator.Unregister<B>();
    locator.Unregister<A>();
    locator.Unregister<C>();
    Register<C, A>();
    EXPECT_THAT(UpdateOrder(), ElementsAre("C", "A")) << "an empty registry starts from the beginning";
}

TEST_F(ControllersTest, UnregisteredControllersLastUntilTheEndOfTheFrame) {
    Register<A, B>();
    const auto first = locator.Get<A>();
    locator.Unregister<A>();
    EXPECT_FALSE(locator.TryGet<A>());
    EXPECT_TRUE(first) << "B may still use A while B ends";
    locator.Unregister<B>();
    program.Frame(0.02);
    EXPECT_FALSE(first);
}

TEST_F(ControllersTest, ControllersAreFoundByClassAndInterface) {
    Register<A, B>();
    EXPECT_EQ(locator.Get<IBattleController>(), locator.Get<A>());
    EXPECT_FALSE(locator.TryGet<C>());
    EXPECT_THROW(locator.Get<C>(), std::runtime_error);
    calls.clear();
    Register<A>();
    locator.Unregister<C>();
    EXPECT_TRUE(calls.empty());
    EXPECT_THAT(
        log.Texts(),
        ElementsAre(testing::HasSubstr("is already registered."), testing::HasSubstr("already unregistered.")));
}

}  // namespace
}  // namespace Controllers
