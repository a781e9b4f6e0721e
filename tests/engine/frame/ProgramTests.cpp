#include "engine/frame/Application.h"
#include "engine/frame/MainThread.h"
#include "engine/frame/Program.h"
#include "engine/objects/Finally.h"
#include "engine/scene/Scene.h"
#include "engine/tasks/Waits.h"
#include "tests/engine/TestFrame.h"

#include <csignal>

namespace Engine {
namespace {

using Strings = std::vector<std::string>;

class Listener : public Component {
public:
    explicit Listener(Strings& events) : events(events) {}

    Task<> WaitForEver() {
        const Finally atEnd([this] { events.push_back("member task ended"); });
        co_await Delay(1e12);
    }

protected:
    void OnFocusLost() override { events.push_back("component lost focus"); }
    void OnDestroyed() override { events.push_back("destroyed"); }

private:
    Strings& events;
};

Task<> WaitAndRecord(std::shared_ptr<Strings> events) {
    const Finally atEnd([events] { events->push_back("free task ended"); });
    co_await Delay(1e12);
}

TEST(Program, AlwaysQuitsInTheSameOrderAndCanStartAgain) {
    Time::Reset();  // other tests step frames without a program
    const LogCapture log;
    for (int run = 0; run < 10; ++run) {
        const auto events = std::make_shared<Strings>();
        {
            Program program({.window = run % 2 == 1});
            EXPECT_EQ(Time::Frame(), 0);
            EXPECT_TRUE(Scenes::Loaded().empty());
            const auto listener = GameObject::Create("listener")->AddComponent<Listener>(*events);
            listener->WaitForEver().Forget();
            WaitAndRecord(events).Forget();
            Application::FocusChanged().Subscribe([=](bool on) { events->push_back(on ? "focus" : "focus lost"); });
            EXPECT_FALSE(Application::IsQuitting());
            Application::Quitting().Subscribe([=] { events->push_back(Application::IsQuitting() ? "quitting" : "?"); });
            Application::LastSave().Subscribe([=] { events->push_back("last save"); });
            Application::AtExit([=] { events->push_back("first reset"); });
            Application::AtExit([=] { events->push_back("second reset"); });
            for (int frame = 0; frame < 3; ++frame) program.Frame(0.02);
            events->clear();
        }
        EXPECT_EQ(
            *events, (Strings{
                         "focus lost", "component lost focus", "quitting", "destroyed", "member task ended",
                         "free task ended", "last save", "second reset", "first reset"}));
    }
    EXPECT_THAT(log.Texts(), testing::IsEmpty());
}

TEST(Program, LetsOthersSaveWhenOneFails) {
    const LogCapture log;
    int saved = 0;
    {
        const Program program({.window = false});
        Application::LastSave().Subscribe([] { throw std::runtime_error("No room on the disk"); });
        Application::LastSave().Subscribe([&] { ++saved; });
    }
    EXPECT_EQ(saved, 1);
    EXPECT_THAT(log.Texts(), testing::ElementsAre("No room on the disk"));
}

TEST(Program, SavesWhenEndedByASignal) {
    const LogCapture log;
    for (const int signal : {SIGTERM, SIGINT, SIGHUP}) {
        int saved = 0;
        {
            Program program({.window = false});
            Application::LastSave().Subscribe([&] { ++saved; });
            MainThread::Post([=] { std::raise(signal); });
            program.Run();
        }
        EXPECT_EQ(saved, 1);
    }
}

TEST(Program, ASlowFrameDoesNotSkipTheAnimationItStarts) {
    struct Slow {
        static Task<> TwoFrames() {
            std::this_thread::sleep_for(std::chrono::milliseconds(100));
            co_await NextFrame();
            EXPECT_LT(Time::Delta(), 0.07f);
            EXPECT_GE(Time::UnscaledDelta(), 0.1f) << "unscaled time isn't limited";
            std::this_thread::sleep_for(std::chrono::milliseconds(100));
            co_await NextFrame();
            EXPECT_GE(Time::Delta(), 0.1f) << "if every frame is slow, game time keeps up";
            Application::Quit();
        }
    };
    Program program({.window = false});
    MainThread::Post([] { Slow::TwoFrames().Forget(); });
    program.Run();
}

struct Before {};
struct Between {};

TEST(PlayerLoop, ChangesApplyFromTheNextFrameAndAFailingStepStopsNoOther) {
    const LogCapture log;
    Strings events;
    auto loop = PlayerLoop::Get();
    loop.children.insert(
        loop.children.begin() + 2,
        {.type = SystemIdOf<Between>(), .callback = [&] {
             events.push_back("between");
             auto changed = PlayerLoop::Get();
             std::erase_if(changed.children, [](const auto& child) { return child.type == SystemIdOf<Between>(); });
             changed.children.push_back({.callback = [&] { events.push_back("last"); }});
             PlayerLoop::Set(changed);
             throw std::runtime_error("step failed");
         }});
    loop.children[1].children.push_back({.callback = [&] { events.push_back("in update"); }});
    PlayerLoop::Set(loop);
    EXPECT_NE(SystemIdOf<Before>(), SystemIdOf<Between>());
    RunFrame();
    EXPECT_EQ(events, (Strings{"in update", "between"}));
    RunFrame();
    EXPECT_EQ(events, (Strings{"in update", "between", "in update", "last"}));
    EXPECT_EQ(log.Texts(), Strings{"step failed"});
    PlayerLoop::Reset();
}

TEST(Log, AcceptsEntriesFromAnyThreadAndSurvivesFailingListeners) {
    const LogCapture log;
    const int broken = Log::AddListener([](const LogEntry&) {
        Log::Warning("a listener may write");
        throw std::runtime_error("a listener may fail");
    });
    std::vector<std::thread> threads;
    for (int i = 0; i < 4; ++i) {
        threads.emplace_back([] {
            for (int line = 0; line < 100; ++line) Log::Message("line");
        });
    }
    for (auto& thread : threads) thread.join();
    Log::RemoveListener(broken);
    EXPECT_EQ(log.entries.size(), 400u);
    EXPECT_THAT(log.entries[0].origin, testing::HasSubstr("ProgramTests.cpp"));
}

}  // namespace
}  // namespace Engine
